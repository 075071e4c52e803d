using UniUnit;

namespace Korvath;

/// <summary>What would only show when a unit is built: unknown names and skills that get in each other's way.</summary>
internal sealed class UnitDataCheck : IContentCheck
{
    /// <summary>Targets are measured from a unit's feet to their middle.</summary>
    private const float TargetHeight = 1.05f;

    public void Check(ContentStore content)
    {
        if (content.Asset<UnitCommonData>("UnitCommonData") is not { } common)
            return;
        foreach (var data in content.AllAssets<AbstractUnitData>())
            foreach (var fault in FaultsOf(data, common))
                content.Report(data, fault);
    }

    private static IEnumerable<string> FaultsOf(AbstractUnitData data, UnitCommonData common)
    {
        if (common.unitSkinList.GetSkinPrefab(data.skin.name) is null)
            yield return $"there is no skin '{data.skin.name}'";
        foreach (var name in data.equipmentNames)
            if (common.unitEquipmentList.GetEquipment(name) is null)
                yield return $"there is no equipment '{name}'";

        var skills = new List<SkillData>();
        foreach (var name in data.skillNames)
            if (common.unitSkillList.GetSkill(name) is { } skill)
                skills.Add(skill);
            else
                yield return $"there is no skill '{name}'";
        if (skills.Distinct().Count() < skills.Count)
            yield return "a skill is listed twice";
        if (skills.Count(skill => skill.IsSearch) != 1)
            yield return "a unit needs exactly one search skill";
        if (!skills.Any(skill => skill.IsDeath))
            yield return "a unit needs a death skill";
        if (skills.Find(skill => skill.IsDeath) is { IsDeathFX: true } && skills.Any(skill => skill is { IsDeath: true, IsDeathFX: false }))
            yield return "the unit's own death must stand before effects of death";
        if (skills.FindIndex(skill => skill.skill.Is<Stay>()) > skills.FindIndex(skill => skill.IsMove))
            yield return "Stay behind another move roots the unit for good";

        var nearest = NearestStop(data, skills.FindLast(skill => skill.IsMove));
        foreach (var attack in skills.Where(skill => skill.IsAttack))
            if (common.unitEquipmentList.GetEquipment(attack.equipment) is { } weapon && weapon.maxAttackDistance <= nearest)
                yield return $"'{attack.name}' reaches {weapon.maxAttackDistance} m, but the unit stops {nearest:0.00} m away";
    }

    /// <summary>How far the target's middle is when the unit has arrived.</summary>
    private static float NearestStop(AbstractUnitData data, SkillData? lastMove)
    {
        var distance = Math.Max(data.agent.stopDistance, data.agent.stopDistanceFromPlayer);
        if (lastMove?.skill.Is<Strafe>() == true)
            distance += lastMove.offsetRadius + 0.7f;
        return MathF.Sqrt(distance * distance + TargetHeight * TargetHeight);
    }
}
