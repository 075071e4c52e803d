namespace Korvath;

/// <summary>The tricks director: shapes each fight around the player.</summary>
public partial class TricksManager : Component
{
    /// <summary>Slowdowns that hits have put on the player.</summary>
    [RunTime] public List<DecreaseMoveSpeed> decreaseMoveSpeed = [];

    public enum TricksUnit
    {
        dangerRestrictDecreaseDamage = 0,
        mortalRestrictDecreaseDamage = 1,
        specialSkillsDecrease = 2,
    }

    public static TricksManager? Instance => SceneInstance<TricksManager>.Get();

    public bool canUseTricks => true;

    /// <summary>A unit has died.</summary>
    public void OnKill() { }
}
