namespace Korvath;

/// <summary>How zombies look and move for a day.</summary>
public class ZombieVisualModifierData : DataAsset
{
    public ZombieVisualModifierType type;

    /// <summary>Multiplies the size that the parts of the body get.</summary>
    public float scaleCorrectionMultiplier = 1;

    public List<AnimItem> animationPacks = [];

    /// <summary>A pack that replaces the units' own for one kind of motion.</summary>
    public class AnimItem
    {
        public string animKey = "";
        public UnitAnimationsPack animPack;
    }
}

public enum ZombieVisualModifierType
{
    None = 0,
    BazookaArms = 1,
    HeadKnocker = 2,
    Dwarf = 3,
    SlenderMan = 4,
    Anime = 5,
    Dancing = 6,
    Pinatas = 7,
    SmallHead = 8,
    NewSounds = 9,
    BloodyFountain = 10,
}
