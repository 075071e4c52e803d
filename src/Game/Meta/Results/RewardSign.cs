namespace Korvath;

/// <summary>A small sign beside the picture of a kind of reward that needs one.</summary>
public class RewardSign
{
    public RewardItemType type;
    [SpriteKey] public string spriteName = "";
}
