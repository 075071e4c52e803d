namespace Korvath;

/// <summary>Money or the currency of the runs, the more the later in a run.</summary>
public class MoneyBonus : RunPerk
{
    /// <summary>Without a name the card shows what it pays.</summary>
    [TextKey] public string nameKey = "";
    [TextKey] public string descriptionKey = "";
    public bool onShowDescription;
    /// <summary>By rising location; the last row that the run has reached counts.</summary>
    public List<MoneyBonusSetting> settings = [];

    public override bool HasCount => false;
    public override bool ShowDescription => onShowDescription;
    public override bool? IsHeldOnce => false;
    public override bool IsSupply => true;

    /// <summary>What its description begins with, before the amounts.</summary>
    public string Heading => GetDescription().Split('\n')[0];

    public (int Money, int RCoin) Amount => settings.At(Location, static row => row.wave) is { } row
        ? ((int)(row.money * RoguelikeManager.RewardMultiplier), (int)(row.rcoin * RoguelikeManager.RewardMultiplier))
        : default;

    public override bool Init() => true;

    /// <summary>A supply is used up at once.</summary>
    public override void AddBonus()
    {
        var (money, rcoin) = Amount;
        GameplayManager.Instance.OrNone()?.AddBattleMoney(money);
        GameplayManager.Instance.OrNone()?.AddBattleRCoin(rcoin);
        if (!regularity)
            base.AddBonus();
    }

    public override string GetText()
    {
        if (nameKey.Length > 0)
            return TextOf(nameKey);
        return Amount is { Money: >= 1 and var money } ? $"{MultiLanguages.MONEY} + {money}" : $"{MultiLanguages.RCOIN} + {Amount.RCoin}";
    }

    public override string GetDescription() => descriptionKey.Length > 0 ? Localization.Fill(TextOf(descriptionKey), Amount.Money, Amount.RCoin) : "";

    public class MoneyBonusSetting
    {
        public int wave;
        public int money;
        public int rcoin;
    }
}
