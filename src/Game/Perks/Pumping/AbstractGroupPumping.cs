namespace Korvath;

/// <summary>The tab of the shop in which a group stands.</summary>
public enum PumpingType
{
    Attack = 0,
    Defense = 1,
    Loot = 2,
}

/// <summary>Lasting upgrades of one kind, bought between runs. As a perk of every run it is worth what the bought levels give;
/// that is worked out at each question, so a purchase counts at once.</summary>
public abstract class AbstractGroupPumping : AbstractBonus
{
    public PumpingType pumpingType;
    public List<AbstractPumping> pumpings = [];

    public override bool HasIDItem => false;
    public override bool HasChance => false;
    public override bool HasOnce => false;
    public override bool ShowDescription => false;
    public override bool HasCount => false;
    public override bool HasSprite => false;

    /// <summary>Called after a purchase: passes the new value on to whoever keeps a copy of it.</summary>
    public virtual void Update() { }

    public override int GetValue()
    {
        value = 0;
        foreach (var step in pumpings)
            value += step.GetValue();
        return value;
    }

    public int GetValuePercent()
    {
        value = 0;
        foreach (var step in pumpings)
            value += step.GetValuePercent();
        return value;
    }

    /// <summary>What was bought, whether it counts now or not.</summary>
    public int GetValuePreview()
    {
        value = 0;
        foreach (var step in pumpings)
            value += step.GetValuePreview();
        return value;
    }

    public override string GetDescription() => pumpings is [var first, ..] ? Localization.Fill(TextOf(first.descriptionKey), GetValue()) : "";
}
