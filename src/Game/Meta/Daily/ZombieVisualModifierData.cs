namespace Korvath;

/// <summary>How zombies look and move for a day.</summary>
public class ZombieVisualModifierData : DataAsset
{
    public List<AnimItem> animationPacks = [];

    /// <summary>A pack that replaces the units' own for one kind of motion.</summary>
    public class AnimItem
    {
        public string animKey = "";
        public UnitAnimationsPack animPack;
    }
}
