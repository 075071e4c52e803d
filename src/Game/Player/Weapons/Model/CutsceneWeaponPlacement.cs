namespace Korvath;

/// <summary>Spare: no film shows it. Shows the player's own blade in a film.</summary>
public class CutsceneWeaponPlacement : Component
{
    private const int Slot = 5;

    public float scele = 1;

    protected override void OnCreated()
    {
        if (WeaponItemsManager.Instance.OrNone()?.GetWeaponFromSlot(Slot) is not { } weapon)
            return;
        var skin = SkinManager.GetDataInUse(weapon);
        if (skin.model.Find(Host.Current.Content)?.Copy(Transform) is not { } model)
            return;
        WeaponModel.Dress(model, skin);
        model.Transform.LocalPosition = Vector3.Zero;
        model.Transform.LocalRotation = Quaternion.Identity;
        model.Transform.LocalScale = new Vector3(scele);
    }
}
