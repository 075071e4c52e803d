namespace Korvath;

/// <summary>What would do its harm in silence: perks that come back wrong with a save or a resumed run, and fields that a kind never reads.</summary>
internal sealed class PerkCheck : IContentCheck
{
    /// <summary>They start something on pick that a resumed run needs again, or count only once.</summary>
    private static readonly Type[] AlwaysOnce =
    [
        typeof(AbstractUltimateBonus), typeof(ShieldBonus), typeof(EarthPowerBonus), typeof(AuraBonus),
        typeof(DodgeBonus), typeof(ExplosiveBonus), typeof(NapalmBonus), typeof(ClusterGrenadesBonus),
    ];

    /// <summary>They would pay, refill or take health again with each resumed run.</summary>
    private static readonly Type[] NeverOnce = [typeof(MoneyBonus), typeof(AmmoBonus), typeof(EquivalentExchangeBonus)];

    private static readonly Type[] Supplies = [typeof(MoneyBonus), typeof(GrenadeBonus), typeof(AmmoBonus), typeof(HealthBonus), typeof(ArmorBonus)];

    public void Check(ContentStore content)
    {
        foreach (var perk in content.AllAssets<AbstractBonus>())
            if (content.Open(perk) is { } node)
                foreach (var fault in FaultsOf(perk, node, content))
                    node.Report(fault);
        foreach (var sharing in content.AllAssets<AbstractPumping>().GroupBy(static step => step.id).Where(static steps => steps.Count() > 1))
            content.Report(sharing.Last(), $"the id {sharing.Key} is shared by {string.Join(", ", sharing)}: bought levels would count for all");
        foreach (var step in content.AllAssets<AbstractPumping>().Where(static step => step.price < 1 || step.countMaxLevelPumping < 1))
            content.Report(step, "a step needs a price and at least one level");
        foreach (var catalogue in content.AllAssets<RoguelikeBonusData>())
            foreach (var fault in FaultsOf(catalogue))
                content.Report(catalogue, fault);
    }

    private static IEnumerable<string> FaultsOf(AbstractBonus perk, ContentNode node, ContentStore content)
    {
        foreach (var (field, isShown) in Fields(perk))
            if (!isShown && node.Says(field))
                yield return $"{node.Name} makes no use of '{field}'";
        if (perk.id <= 0)
            yield return "a perk needs an id of its own, which stays for good";
        if (perk.chance < 0)
            yield return $"the chance {perk.chance} is negative";
        if (perk.NameKey.Length > 0 && !(new TextKeyAttribute().IsKnown(perk.NameKey, content) && new TextKeyAttribute().IsKnown(perk.NameKey + "_DESC", content)))
            yield return $"there are no texts '{perk.NameKey}' and '{perk.NameKey}_DESC'";
        if (!perk.once && Is(perk, AlwaysOnce))
            yield return $"{node.Name} must be held once";
        if (perk.once && (perk.HasList || Is(perk, NeverOnce)))
            yield return $"{node.Name} must not be limited to once";
        if (perk.HasList && content.AllAssets<WeaponItemData>().FirstOrDefault(weapon => perk.IsFor(weapon) && !perk.IsOfUseTo(weapon)) is { } idle)
            yield return $"{(perk.whiteList.Count > 0 ? "whiteList" : "blackList")}: it is offered to {idle.name}, which has no use for it";
        if (perk.regularity && !Is(perk, Supplies))
            yield return $"{node.Name} is no supply, so it can't be regular";
        if (perk is AbstractUltimateBonus { HasWeapon: true, weapon: null })
            yield return "weapon: it needs something to be fired with";
        if (perk is ShieldBonus shield && FindGap(shield) is { } gap)
            yield return $"hpColorGrades: none has a colour for {gap} %";
        if (ReachOf(perk) is ({ } reach, <= 0))
            yield return $"{reach}: it reaches nobody";
    }

    private static IEnumerable<string> FaultsOf(RoguelikeBonusData catalogue)
    {
        foreach (var sharing in catalogue.bonuses.Concat(catalogue.weaponBonuses).Concat(catalogue.pumping).GroupBy(static perk => perk.id))
            if (sharing.Count() > 1)
                yield return $"the id {sharing.Key} is shared by {string.Join(", ", sharing)}";
        foreach (var perk in catalogue.bonuses.Where(static perk => perk.HasList).Concat(catalogue.weaponBonuses.Where(static perk => !perk.HasList)))
            yield return $"{perk} stands in the wrong list";
    }

    /// <summary>The first share of a shield's health that would show black.</summary>
    private static float? FindGap(ShieldBonus shield)
    {
        for (var percent = 0f; percent <= 100; percent += 0.5f)
            if (!shield.hpColorGrades.Exists(grade => grade.minPercent <= percent && percent <= grade.maxPercent))
                return percent;
        return null;
    }

    private static (string? Field, float Metres) ReachOf(AbstractBonus perk) => perk switch
    {
        AuraBonus aura => (nameof(aura.radius), aura.radius),
        ElectricalBonus lightning => (nameof(lightning.radius), lightning.radius),
        EnergyBallUltaBonus ball => (nameof(ball.damageRadius), ball.damageRadius),
        BlackHoleUltaBonus hole => (nameof(hole.damageRadius), hole.damageRadius),
        ReactorUltaBonus wave => (nameof(wave.maxRadius), wave.maxRadius),
        _ => default,
    };

    private static bool Is(AbstractBonus perk, Type[] kinds) => Array.Exists(kinds, kind => kind.IsInstanceOfType(perk));

    private static (string Field, bool IsShown)[] Fields(AbstractBonus perk) =>
    [
        ("id", perk.HasID), ("idItem", perk.HasIDItem), ("chance", perk.HasChance), ("once", perk.HasOnce), ("value", perk.HasCount),
        ("regularity", perk.HasRegularity), ("whiteList", perk.HasList), ("blackList", perk.HasList), ("spriteName", perk.HasSprite),
    ];
}
