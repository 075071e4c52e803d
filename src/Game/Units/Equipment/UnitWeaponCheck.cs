using UniUnit;

namespace Korvath;

/// <summary>What would leave a unit with an attack that never strikes: unknown missiles, waves and children, and clips that don't make the calls for which its weapons wait.</summary>
internal sealed class UnitWeaponCheck : IContentCheck
{
    /// <summary>Who throws junk bends down for the next piece in a clip of the same pack.</summary>
    private static readonly string[] PickUp = ["Get", "End"];

    public void Check(ContentStore content)
    {
        if (content.Asset<UnitCommonData>("UnitCommonData") is not { } common)
            return;
        foreach (var data in content.AllAssets<EquipmentData>())
            foreach (var fault in FaultsOf(data, content))
                content.Report(data, fault);
        foreach (var data in content.AllAssets<SkillData>())
            if (data.IsGeneration && common.unitList.GetUnitType(data.spawnUnitName) is null)
                content.Report(data, $"there is no unit '{data.spawnUnitName}' to bring forth");
        foreach (var data in content.AllAssets<AbstractUnitData>())
            foreach (var fault in FaultsOf(data, common))
                content.Report(data, fault);
    }

    private static IEnumerable<string> FaultsOf(EquipmentData data, ContentStore content)
    {
        if (!data.IsValid)
            return [];
        List<string?> faults = data.equipment switch
        {
            ThrowingObject => [Missing<Bullet>(data.bulletPrefab)],
            Launcher => [Missing<Projectile>(data.bulletPrefab)],
            AOEAround or AOEWave => [Missing<WaveDamage>(data.explosionPrefab), MissingEffect(data.fxPrefab)],
            TrailWaveEmitter => [Missing<TrailWaveObject>(data.fxPrefab), MissingEffect(data.prepareFxPrefab), MissingEffect(data.explosionPrefab)],
            ShockWave => [Missing<Explosion>(data.explosionPrefab)],
            Bomb => [MissingEffect(data.fxPrefab)],
            _ => [],
        };
        if (data.damageType == DamageType.MeleeHit && (data.IsThrowingObject || data.IsLauncher || data.IsGun))
            faults.Add("what comes from afar must not count as a blow (damageType), or it passes the player's shield");
        return faults.OfType<string>();

        string? MissingEffect(string name) => name.Length == 0 ? null : Missing<AbstractPoolObject>(name);

        string? Missing<T>(string name) where T : AbstractPoolObject =>
            content.Asset<ParticleEffectsDataList>("ParticleEffectsDataList")?.GetPrefab(name, ParticleModeType.Standard)?.prefab is T ? null : $"'{name}' is no pool of a {typeof(T).Name}";
    }

    private static IEnumerable<string> FaultsOf(AbstractUnitData data, UnitCommonData common)
    {
        var skills = data.skillNames.Select(common.unitSkillList.GetSkill).OfType<SkillData>().ToList();
        if (skills.Exists(skill => skill.IsKamikazeAttack) && skills.Exists(skill => skill.IsDamage))
            yield return "a flinch would cut his attack while the fuse burns on";
        foreach (var weapon in skills.Select(skill => common.unitEquipmentList.GetEquipment(skill.equipment)).OfType<EquipmentData>())
        {
            var (pack, calls) = Awaits(weapon, data.anims.packs);
            foreach (var item in common.unitAnimationsPackList.GetAnimationsPack(pack)?.animations ?? [])
                foreach (var call in item.name == "pick_up" ? PickUp : calls)
                    if (!item.clip.HasCall(call))
                        yield return $"the clip '{item.clip.name}' never calls '{call}', for which '{weapon.name}' waits";
        }
    }

    private static (string Pack, string[] Calls) Awaits(EquipmentData weapon, AbstractUnitData.PacksItem packs) => weapon.equipment.OrNone() switch
    {
        ThrowingTrash => (packs.attackThrow, ["Hit", "End"]),
        ThrowingObjectSpecial => ("", []),
        ThrowingObject => (packs.attackThrow, ["Get", "Hit"]),
        Launcher => (packs.attackThrow, ["Hit"]),
        AOE or ShockWave => (packs.attackSpecial, ["Hit", "End"]),
        _ => ("", []),
    };
}
