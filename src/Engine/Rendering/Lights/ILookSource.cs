namespace Engine.Rendering;

/// <summary>A component that gives its scene a look when it comes to life.</summary>
public interface ILookSource
{
    void Dress(Look look);
}
