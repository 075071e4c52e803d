namespace Korvath;

/// <summary>A unit's body: its model, its looks and the points by which others find their way on it.</summary>
public abstract class AbstractUnitSkin : Component
{
    public float defaultScale = 1;
    [RunTime] public float scaleMultiplier = 1;
    [RunTime] public Vector4 bloodColor = Vector4.One;
    [Optional] public AbstractFX? deathFX;
    [Optional] public AbstractFX? burnFX;

    public float skinScale => defaultScale * scaleMultiplier;

    /// <summary>The middle of the body.</summary>
    public virtual Transform CenterTransform => Transform;
}

/// <summary>The body of a zombie.</summary>
public class ZombieUnitSkin : AbstractUnitSkin;
