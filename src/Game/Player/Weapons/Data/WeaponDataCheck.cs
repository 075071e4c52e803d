namespace Korvath;

/// <summary>What would only show with the weapon in hand: parts that hang nowhere, reloads that never end, damage of nothing.</summary>
internal sealed class WeaponDataCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        var known = new Dictionary<int, AbstractItemData>();
        var types = new Dictionary<WeaponItemType, WeaponItemData>();
        foreach (var item in content.AllAssets<AbstractItemData>())
        {
            if (!known.TryAdd(item.itemID, item))
                content.Report(item, $"itemID {item.itemID} already belongs to '{known[item.itemID].name}'");
            if (item is not WeaponItemData weapon)
                continue;
            if (!types.TryAdd(weapon.type, weapon))
                content.Report(item, $"type {weapon.type} already belongs to '{types[weapon.type].name}'");
            foreach (var fault in FaultsOf(weapon, content))
                content.Report(weapon, fault);
        }
    }

    private static IEnumerable<string> FaultsOf(WeaponItemData weapon, ContentStore content)
    {
        if (!weapon.skins.Exists(static skin => skin.ID == 0))
            yield return "skins: a weapon needs one with the ID 0";
        if (!Enum.IsDefined(weapon.category))
            yield return "category: without one no shop shows it";
        foreach (var (field, value, isNeeded) in NumbersOf(weapon))
            if (isNeeded && value <= 0)
                yield return $"{field}: it must be above 0";
        foreach (var skin in weapon.skins)
            foreach (var fault in FaultsOf(skin, skin.model.Find(content), weapon))
                yield return $"skins {skin.ID}: {fault}";
    }

    /// <summary>Without these nobody would be hit, or the hands would never finish.</summary>
    private static (string Field, float Value, bool IsNeeded)[] NumbersOf(WeaponItemData weapon) =>
    [
        (nameof(weapon.power), weapon.power, true),
        (nameof(weapon.damage), weapon.damage, true),
        (nameof(weapon.drawSpeed), weapon.drawSpeed, true),
        (nameof(weapon.reloadSpeed), weapon.reloadSpeed, weapon.HasReloadSound),
        (nameof(weapon.attackSpeed), weapon.attackSpeed, weapon.isMeleeWeapon),
        (nameof(weapon.hitDistance), weapon.hitDistance, weapon.isMeleeWeapon),
        (nameof(weapon.maxAmmoInMag), weapon.maxAmmoInMag, !weapon.isMeleeWeapon),
        (nameof(weapon.fireRate), weapon.fireRate, !weapon.isMeleeWeapon && !weapon.isThrowingWeapon),
        (nameof(weapon.accuracyAimed), weapon.accuracyAimed, weapon.HasMuzzle),
        (nameof(weapon.accuracyNorm), weapon.accuracyNorm, weapon.HasMuzzle),
        (nameof(weapon.bulletDistance), weapon.bulletDistance, weapon.HasMuzzle),
        (nameof(weapon.pellets), weapon.pellets, weapon.isShotgunWeapon),
    ];

    private static IEnumerable<string> FaultsOf(SkinDataItem skin, GameObject? model, WeaponItemData weapon)
    {
        if (model is null || !skin.frame.Exists())
        {
            yield return "a skin needs a model and a frame";
            yield break;
        }
        if (skin.imageSpriteName.Length == 0)
            yield return "imageSpriteName: a skin needs a picture";
        if (skin.damageMultiplicator <= 0)
            yield return "with a damageMultiplicator of 0 the weapon does no harm";
        if (model.GetComponent<WeaponComponents>() is not { } parts)
            yield return $"the model '{model.Name}' has no WeaponComponents";
        else if (parts.weaponClass != weapon.weaponClass)
            yield return $"weaponClass is {weapon.weaponClass}, that of the model '{model.Name}' is {parts.weaponClass}";

        var bones = skin.frame.GetComponentsBelow<ObjectMarkerItem>(withHidden: true);
        if (model.GetComponent<WeaponPlacementHelper>() is not { } helper)
            yield return $"the model '{model.Name}' has no WeaponPlacementHelper";
        else
            foreach (var part in helper.placements)
                if (!bones.Exists(bone => bone.markerTag == part.markerTag))
                    yield return $"the frame '{skin.frame.Name}' has no bone for '{part.markerTag}'";

        var machine = skin.frame.GetComponentBelow<Animator>(withHidden: true)?.Machine ?? skin.handsAnimatorController;
        if (machine?.HasState("Reload") == true && !machine.Calls(nameof(WeaponAnimationEventReceiver.ReloadFinish)))
            yield return $"no clip of '{machine.name}' calls ReloadFinish, so its reload would never end";
    }
}
