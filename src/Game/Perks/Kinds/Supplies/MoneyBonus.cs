namespace Korvath;

/// <summary>Money or the currency of the runs, the more the later in a run.</summary>
public class MoneyBonus : RunPerk
{
    [TextKey] public string nameKey = "";
    [TextKey] public string descriptionKey = "";
    public bool onShowDescription;
    /// <summary>By rising location; the last row that the run has reached counts.</summary>
    public List<MoneyBonusSetting> settings = [];

    public override bool HasCount => false;
    public override bool ShowDescription => onShowDescription;

    public override bool Init() => true;

    public override string GetText() => TextOf(nameKey);

    public override string GetDescription() => TextOf(descriptionKey);

    public class MoneyBonusSetting
    {
        public int wave;
        public int money;
        public int rcoin;
    }
}
