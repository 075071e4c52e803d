namespace Korvath;

/// <summary>The layers that rules of the game ask for by number; all of them stand in data/layers.xml.</summary>
public static class GameLayers
{
    public const int Default = 0;
    /// <summary>Thin cover and glass.</summary>
    public const int ShotOnly = 1;
    /// <summary>The moving bodies of units.</summary>
    public const int Enemy = 9;
    /// <summary>Hands and weapons, which have a camera of their own.</summary>
    public const int FirstPerson = 10;
    public const int Player = 12;
    /// <summary>Where shots hit units.</summary>
    public const int IgnoreBullet = 13;
    /// <summary>Bones of bodies.</summary>
    public const int Ragdoll = 17;
    /// <summary>Practice targets.</summary>
    public const int Target = 23;
    public const int Destructible = 24;

    /// <summary>What places are built of: nobody sees or walks through it.</summary>
    public static readonly LayerMask Solid = LayerMask.Of(Default);

    /// <summary>What stops a shot before it meets somebody.</summary>
    public static readonly LayerMask Cover = LayerMask.Of(Default, ShotOnly, Target, Destructible);
}
