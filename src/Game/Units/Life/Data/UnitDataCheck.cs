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
        var called = CalledUnits(content);
        foreach (var data in content.AllAssets<AbstractUnitData>())
        {
            if (!called.Contains(data.name))
                content.Report(data, "no level's waves and no other unit call for it");
            foreach (var fault in FaultsOf(data, common))
                content.Report(data, fault);
        }
    }

    private static HashSet<string> CalledUnits(ContentStore content) =>
    [
        .. content.AllAssets<AbstractLocationData>().SelectMany(static level => level.basicScenario.GetAllUnitsData()).Select(static unit => unit.name),
        .. content.AllAssets<SkillData>().Where(static skill => skill.IsGeneration).Select(static skill => skill.spawnUnitName + ".config"),
    ];

    private static IEnumerable<string> FaultsOf(AbstractUnitData data, UnitCommonData common)
    {
        if (data.unitType == Korvath.UnitType.ZombieBoss && !data.name.Contains("BOSS"))
            yield return "a boss is known by the word BOSS in its name";
        if (common.unitSkinList.GetSkinPrefab(data.skin.name) is not { } skin)
            yield return $"there is no skin '{data.skin.name}'";
        else if (!skin.skinMaterial.skinTextureList.Exists(texture => texture.skinTextureName == data.skin.textureName))
            yield return $"the skin '{data.skin.name}' has no texture '{data.skin.textureName}'";
        foreach (var name in data.equipmentNames)
            if (common.unitEquipmentList.GetEquipment(name) is null)
                yield return $"equipmentNames: there is no equipment '{name}'";

        var skills = new List<SkillData>();
        foreach (var name in data.skillNames)
            if (common.unitSkillList.GetSkill(name) is { } skill)
                skills.Add(skill);
            else
                yield return $"skillNames: there is no skill '{name}'";
        if (skills.Count < data.skillNames.Count)
            yield break; // the rules below would miss the skill that doesn't exist
        if (skills.Distinct().Count() < skills.Count)
            yield return "skillNames: a skill is listed twice";
        if (skills.Count(skill => skill.IsSearch) != 1)
            yield return "skillNames: a unit needs exactly one search skill, such as 'SEARCH_NEAREST.skill'";
        if (!skills.Any(skill => skill.IsDeath))
            yield return "skillNames: a unit needs a death skill, such as 'DEATH_RAGDOLL.skill'";
        if (!skills.Any(skill => skill.IsMove))
            yield return "skillNames: a unit needs a skill to walk, such as 'SHAMBLE.skill', or it stands where it appears";
        if (!skills.Any(skill => skill.IsAttack || skill.IsKamikadzeOrDeathFX || skill.IsGeneration))
            yield return "skillNames: a unit without an attack harms nobody";
        if (skills.Find(skill => skill is { IsMove: true, speed: <= 0 } && !skill.skill.Is<Stay>()) is { } standing)
            yield return $"'{standing.name}' has no speed, so the unit stands where it appears";
        if (data.hp.health <= 0)
            yield return "hp: a unit needs health, or it is dead as it appears";
        if (skills.Find(skill => skill.IsDeath) is { IsDeathFX: true } && skills.Any(skill => skill is { IsDeath: true, IsDeathFX: false }))
            yield return "the unit's own death must stand before effects of death";
        if (skills.FindIndex(skill => skill.skill.Is<Stay>()) > skills.FindIndex(skill => skill.IsMove))
            yield return "Stay behind another move roots the unit for good";

        foreach (var fault in skills.SelectMany(skill => FaultsOfWeapon(skill, data, common)).Concat(FaultsOfReach(data, common, skills)))
            yield return fault;
    }

    /// <summary>An attack that would never come, or do nothing.</summary>
    private static IEnumerable<string> FaultsOfWeapon(SkillData skill, AbstractUnitData data, UnitCommonData common)
    {
        if (!skill.skill.Is<WeaponAttack>() && !skill.IsKamikazeAttack)
            yield break;
        if (common.unitEquipmentList.GetEquipment(skill.equipment) is not { } weapon)
            yield return $"'{skill.name}' has no weapon '{skill.equipment}'";
        else if (!skill.IsThrowTrash && !data.equipmentNames.Contains(weapon.name))
            yield return $"'{skill.name}' never strikes: its weapon '{weapon.name}' is missing in equipmentNames";
        else if (Math.Max(weapon.damage, skill.throwDamage) <= 0)
            yield return $"'{skill.name}' harms nobody: its weapon '{weapon.name}' has no damage";
        else if (weapon.equipment is ContactWeapon or Gun && weapon.fireQueue < 1)
            yield return $"'{skill.name}' never strikes: the fireQueue of '{weapon.name}' is 0";
        else if (weapon.equipment is ContactWeapon && data.anims.packs is { attackMeleeL: "", attackMeleeR: "" })
            yield return $"'{skill.name}' has no clips of its own for its blow: name a pack as attackMeleeR or attackMeleeL";
    }

    /// <summary>Who fights from afar stays where his farthest attack reaches, and must see farther than that. His blows are for those who come to him.</summary>
    private static IEnumerable<string> FaultsOfReach(AbstractUnitData data, UnitCommonData common, List<SkillData> skills)
    {
        var reaches = skills.Where(skill => skill is { IsAttack: true, IsRamAttack: false })
            .Select(skill => (skill.name, Metres: common.unitEquipmentList.GetEquipment(skill.equipment)?.maxAttackDistance ?? 0))
            .Where(reach => reach.Metres > 0).OrderBy(reach => reach.Metres).ToList();
        if (reaches.Count == 0)
            yield break;
        var (farthest, metres) = reaches[^1];
        var stop = NearestStop(data, skills.FindLast(skill => skill.IsMove));
        if (metres <= stop)
            yield return $"'{farthest}' reaches {metres} m, but the unit stops {stop:0.00} m away";
        if (metres >= data.ai.viewDistance)
            yield return $"'{farthest}' reaches {metres} m, but the unit sees only {data.ai.viewDistance} m far";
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
