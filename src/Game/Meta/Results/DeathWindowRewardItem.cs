namespace Korvath;

/// <summary>A gain that the player may lose.</summary>
public class DeathWindowRewardItem : LevelRewardItem
{
    protected override string GetAdButtonDefaultText() => "";
}
