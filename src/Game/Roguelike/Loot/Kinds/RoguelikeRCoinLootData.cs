namespace Korvath;

/// <summary>Coins of the runs, the more the later in a run.</summary>
public class RoguelikeRCoinLootData : RoguelikeAbstractLootData
{
    /// <summary>By rising location.</summary>
    public List<SpawnSetting> settings = [];

    public override int Count => GetSpawnSetting()?.count ?? 0;

    /// <summary>The last row that the run has reached.</summary>
    public SpawnSetting? GetSpawnSetting() => settings.At(RoguelikeManager.Mission?.Number ?? 0, static row => row.wave);

    public override void OnUse(AbstractGroupPumping? pumping)
    {
        base.OnUse(pumping);
        var coins = (int)(RoguelikeManager.RewardMultiplier * (GetSpawnSetting()?.value ?? 0));
        GameplayManager.Instance.OrNone()?.AddBattleRCoin(coins);
        HudMessages.ShowRCoinNotification(coins);
    }

    public class SpawnSetting
    {
        public int wave;
        public int count;
        public int value;
    }
}
