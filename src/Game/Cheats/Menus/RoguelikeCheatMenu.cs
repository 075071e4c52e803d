namespace Korvath;

/// <summary>Steers a run. Its loot asks here whether weapons drop at every kill.</summary>
public abstract class RoguelikeCheatMenu : AbstractCheatMenu
{
    public static bool SpawnWeapon;
}
