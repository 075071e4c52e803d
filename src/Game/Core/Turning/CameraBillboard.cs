namespace Korvath;

/// <summary>Turns its object's front to the player's eye, after everything has moved.</summary>
public abstract class CameraBillboard : Component
{
    /// <summary>Turns the back to it, which is where texts are read from.</summary>
    public bool invert;

    /// <summary>Metres from which it is as large as written. Nearer it shrinks, or it would fill the screen.</summary>
    public float fullSizeFrom;

    private Transform? camTransform;

    protected abstract Transform? FindCamera();

    /// <summary>Whether it is time to look for an eye again while there is none.</summary>
    protected virtual bool IsSearchDue() => true;

    protected override void OnEnabled() => camTransform = FindCamera();

    protected override void OnLateUpdate()
    {
        if (!camTransform.Exists() && IsSearchDue())
            camTransform = FindCamera();
        if (!camTransform.Exists())
            return;
        var way = camTransform.Drawn.Translation - Transform.Position;
        Transform.Forward = way * (invert ? -1 : 1);
        if (fullSizeFrom > 0)
            Transform.LocalScale = new Vector3(Math.Min(1, way.Length() / fullSizeFrom));
    }
}
