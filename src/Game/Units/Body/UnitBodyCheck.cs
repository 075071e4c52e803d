using Engine.Physics;

namespace Korvath;

/// <summary>What would root a unit for good, spare it from harm or leave it without a blow: clips that never call, missing points of a skin, unknown packs and effects.</summary>
internal sealed class UnitBodyCheck : IContentCheck
{
    private static readonly string[] Markers = [ModifierTargetObject.HeadJoint, ModifierTargetObject.HeadCollider, ModifierTargetObject.SkinRoot, ModifierTargetObject.RootJoint];

    public void Check(ContentStore content)
    {
        if (content.Asset<UnitCommonData>("UnitCommonData") is not { } common)
            return;
        foreach (var file in content.FilesIn("prefabs/units/skins"))
            foreach (var fault in FaultsOf(common.unitSkinList.GetSkinPrefab(ContentPath.Name(file))))
                content.Report(new ContentFault(file, 1, fault));
        foreach (var data in content.AllAssets<AbstractUnitData>())
            foreach (var fault in FaultsOf(data, common).Concat(EffectFaults(data, common, content)))
                content.Report(data, fault);
    }

    private static IEnumerable<string> FaultsOf(AbstractUnitSkin? skin)
    {
        if (skin is null)
        {
            yield return "a skin needs ZombieUnitSkin on its root";
            yield break;
        }
        foreach (var tag in (string[])["Enemy", "EnemyHead"])
            if (skin.GetComponentsBelow<Collider>(withHidden: true).Count(collider => collider.GameObject.Tag == tag) != 1)
                yield return $"a skin needs exactly one collider tagged '{tag}': blasts hurt once for each";
        var markers = skin.GetComponentsBelow<ModifierTargetObject>(withHidden: true);
        foreach (var name in Markers)
            if (!markers.Exists(marker => marker.nameId == name))
                yield return $"the skin lacks the marker '{name}'";
        if (skin.GetComponentBelow<UnitEye>(withHidden: true) is null)
            yield return "the skin has no eye";
    }

    private static IEnumerable<string> FaultsOf(AbstractUnitData data, UnitCommonData common)
    {
        var known = common.unitAnimationsPackList;
        var packs = UnitAnimationController.GetAnimPackNames(data.anims.packs);
        foreach (var (key, name) in packs)
            if (!string.IsNullOrEmpty(name) && known.GetAnimationsPack(name) is null)
                yield return $"there is no animation pack '{name}' for '{key}'";

        foreach (var (key, call) in ((string, string)[])[("attack_melee_l", "Swing"), ("attack_melee_l", "Hit"), ("attack_melee_r", "Swing"), ("attack_melee_r", "Hit"), ("damage", "DamageEnd")])
            foreach (var item in known.GetAnimationsPack(packs[key])?.animations ?? [])
                if (item.clip?.HasCall(call) == false)
                    yield return $"the clip '{item.clip.name}' never calls '{call}'";
        var (left, right) = (known.GetAnimationsPack(packs["attack_melee_l"]), known.GetAnimationsPack(packs["attack_melee_r"]));
        if (left is not null && right is not null && left.animations.Count != right.animations.Count)
            yield return "the blows of both hands need the same number of clips";
        if (string.IsNullOrEmpty(packs["damage"]) && data.skillNames.Exists(name => common.unitSkillList.GetSkill(name) is { IsDamage: true }))
            yield return "a unit that flinches needs a pack for it, or it stands still for ever";

        var points = common.unitSkinList.GetSkinPrefab(data.skin.name)?.GetComponentsBelow<UnitItemPlacement>(withHidden: true);
        foreach (var name in data.equipmentNames)
            if (points is not null && common.unitEquipmentList.GetEquipment(name) is { } equipment && !points.Exists(point => point.placement == equipment.placement))
                yield return $"the skin has no place '{equipment.placement}' for '{name}'";
    }

    private static IEnumerable<string> EffectFaults(AbstractUnitData data, UnitCommonData common, ContentStore content)
    {
        var effects = content.Asset<ParticleEffectsDataList>("ParticleEffectsDataList");
        foreach (var name in data.skillNames)
            if (common.unitSkillList.GetSkill(name) is { FX: { Length: > 0 } effect } && effects?.GetPrefab(effect, ParticleModeType.Standard) is null)
                yield return $"there is no effect '{effect}' for '{name}'";
    }
}
