namespace Korvath;

/// <summary>Leads the game scene: levels, missions, results and the way home.</summary>
public partial class GameplayManager : Component
{
    /// <summary>What the running wave makes of the units' damage, health and money.</summary>
    public static float damageMultiplier = 1;

    public static float healthMultiplier = 1;
    public static float moneyMultiplier = 1;

    private static readonly AbstractAbilities NoAbilities = new();

    [RunTime] public AbstractMission? mission;
    [RunTime] public LevelResultData levelResultData = new();
    [RunTime] public int killCount;
    [RunTime] public int currentWaveKilledZombie;

    /// <summary>The player has come home.</summary>
    [RunTime] public BindableEvent OnPlayerBaseEntered = new();

    private readonly MainAbilities abilities = new();

    public static GameplayManager? Instance => SceneInstance<GameplayManager>.Get();

    /// <summary>The perks that count now: never keep the answer.</summary>
    public static AbstractAbilities Abilities =>
        RoguelikeManager.IsRoguelikeNow ? RoguelikeManager.Abilities : Instance.OrNone()?.abilities ?? NoAbilities;

    /// <summary>The running mission is that of the hub.</summary>
    public static bool IsPlayerOnBase() => Instance.OrNone()?.mission is BaseMission;

    /// <summary>Cuts the countdown to the next wave short.</summary>
    public void SkipTimer() { }

    public void AddKill()
    {
        currentWaveKilledZombie++;
        killCount++;
    }

    public void AddBattleZombie() => levelResultData.battleZombieKilled++;

    public void AddBattleMoney(int money) => levelResultData.battleMoneyEarned += money;

    public void AddTotalWeaponDamage(float damage) => levelResultData.totalDamage += damage;

    /// <summary>What follows the player's death.</summary>
    public IEnumerator<Wait> GameOver()
    {
        yield return Wait.Seconds(3);
        if (PlayerHealthController.Instance is not { } player)
            yield break;
        if (PlayerSpawnPoint.GetActualSpawnPoint(0, GameModeType.StoryMode) is { } marker)
            player.Transform.Place(marker.Position, marker.Rotation);
        player.Revive((int)player.MaxHP, isTeleport: false);
    }
}
