namespace Korvath;

/// <summary>What would do its harm in silence: perks that come back wrong with a save or a resumed run, and fields that a kind never reads.</summary>
internal sealed class PerkCheck : IContentCheck
{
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
        if (perk.IsHeldOnce is { } isHeldOnce && perk.once != isHeldOnce)
            yield return $"{node.Name} must {(isHeldOnce ? "be held" : "not be limited to")} once";
        if (perk.HasList && content.AllAssets<WeaponItemData>().FirstOrDefault(weapon => perk.IsFor(weapon) && !perk.IsOfUseTo(weapon)) is { } idle)
            yield return $"{(perk.whiteList.Count > 0 ? "whiteList" : "blackList")}: it is offered to {idle.name}, which has no use for it";
        if (perk.regularity && !perk.IsSupply)
            yield return $"{node.Name} is no supply, so it can't be regular";
        if (perk.FindFault() is { } fault)
            yield return fault;
    }

    private static IEnumerable<string> FaultsOf(RoguelikeBonusData catalogue)
    {
        foreach (var sharing in catalogue.bonuses.Concat(catalogue.weaponBonuses).Concat(catalogue.pumping).GroupBy(static perk => perk.id))
            if (sharing.Count() > 1)
                yield return $"the id {sharing.Key} is shared by {string.Join(", ", sharing)}";
        foreach (var perk in catalogue.bonuses.Where(static perk => perk.HasList).Concat(catalogue.weaponBonuses.Where(static perk => !perk.HasList)))
            yield return $"{perk} stands in the wrong list";
    }

    private static (string Field, bool IsShown)[] Fields(AbstractBonus perk) =>
    [
        ("id", perk.HasID), ("idItem", perk.HasIDItem), ("chance", perk.HasChance), ("once", perk.HasOnce), ("value", perk.HasCount),
        ("regularity", perk.HasRegularity), ("whiteList", perk.HasList), ("blackList", perk.HasList), ("spriteName", perk.HasSprite),
    ];
}
