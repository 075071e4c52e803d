namespace Korvath;

/// <summary>What a daily level does to the player's senses.</summary>
public partial class PlayerVisualModifierData : DataAsset
{
    public float drunkMoveRange;
    public float drunkMoveSpeed;
    public float drunkLookRange;
    public float drunkLookSpeed;
}
