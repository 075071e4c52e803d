namespace Korvath;

/// <summary>Puts the weapon of the player's first slot into a film, in the look that he gave it.</summary>
public class CinematicCutsceneWeaponSpawner : Component
{
    private const int Slot = 1;

    [Optional] public Transform? spawnRoot;
    public bool spawnAtStart = true;

    public void CreateItem()
    {
        if (WeaponItemsManager.Instance.OrNone()?.GetWeaponFromSlot(Slot) is not { } weapon)
            return;
        var skin = SkinManager.GetDataInUse(weapon);
        if (skin.model.Find()?.Copy(spawnRoot.OrNone() ?? Transform) is not { } model)
            return;
        WeaponModel.Dress(model, skin);
        foreach (var mesh in model.GetComponentsBelow<Engine.Rendering.ModelRenderer>(withHidden: true))
            StartRoutine(AppUtilities.IEUpdateSkinTextureFromDLC(skin, mesh));
        if (model.GetComponent<WeaponPlacementHelper>()?.cutscenePlacement is not { } place)
            return;
        model.Transform.LocalPosition = place.localPos;
        model.Transform.LocalAngles = place.localEulerAngles;
        model.Transform.LocalScale = place.localScale;
    }

    protected override void OnStarted()
    {
        if (spawnAtStart)
            CreateItem();
    }
}
