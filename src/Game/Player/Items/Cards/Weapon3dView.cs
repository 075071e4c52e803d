namespace Korvath;

/// <summary>Spare: windows show weapons by <see cref="WeaponModel"/>. Shows the model of a weapon that its place in a window names.</summary>
public class Weapon3dView : Component
{
    public Transform weaponRoot;
    public int weaponId;
    public int skinId;

    protected override void OnStarted() => StartRoutine(ShowModel());

    private IEnumerator<Wait> ShowModel()
    {
        yield return Wait.Until(static () => SkinManager.Instance is { isLoaded: true });
        if (SkinManager.Instance!.GetSkinsByItemID(weaponId).FirstOrDefault(skin => skin.ID == skinId) is { } skin)
            StartRoutine(new WeaponModel(this, weaponRoot).Show(skin.data));
    }
}
