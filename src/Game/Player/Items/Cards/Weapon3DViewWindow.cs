namespace Korvath;

/// <summary>A weapon in one of its skins, to be looked at from all sides.</summary>
public class Weapon3DViewWindow : AbstractDialog
{
    public Transform weaponRoot;
    public Text textName;
    public Button closeButton;

    /// <summary>Ends by calling <see cref="Close"/>.</summary>
    public UIAnimationContainer uIAnimationsClose;

    public int weaponId = 12;
    public int skinId;

    private bool _isLeaving;

    public void Init(int weaponID, int skinID)
    {
        (weaponId, skinId) = (weaponID, skinID);
        if (SkinManager.Instance.OrNone()?.GetSkinsByItemID(weaponID).FirstOrDefault(skin => skin.ID == skinID) is not { } skin)
        {
            base.Close();
            return;
        }
        textName.Content = skin.weaponItemData.itemName + (skinID == 0 ? "" : $" {Localization.Quoted(skin.name)}");
        StartRoutine(new WeaponModel(this, weaponRoot).Show(skin.data));
    }

    public override void ShowSample() => StartRoutine(ShowLoaded());

    /// <summary>The weapon leaves first.</summary>
    public override void Close()
    {
        if (_isLeaving)
        {
            base.Close();
            return;
        }
        _isLeaving = true;
        closeButton.Clicked.RemoveAll();
        uIAnimationsClose.Animate(this);
    }

    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        Init(WeaponSamples.Found.ID, 2);
    }
}
