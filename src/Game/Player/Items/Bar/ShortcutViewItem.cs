using System.Globalization;

namespace Korvath;

/// <summary>One button of the bar.</summary>
public class ShortcutViewItem : Component
{
    private const float PulseScale = 1.6f;
    private const float PulseTime = 0.4f;

    /// <summary>The share of its height that a picture leaves to the number below it. Behind the number a magazine's end would look like a minus.</summary>
    private const float RoomForCount = 0.25f;

    /// <summary>Any button of any bar was pressed.</summary>
    public static readonly BindableEvent<ShortcutViewItem> onClick = new();

    /// <summary>The quick slot that it shows.</summary>
    public int ID;

    /// <summary>Of one group only one thing can be in use.</summary>
    public int groupID;
    [OnSameElement] public Button button;
    [OnSameElement] public Image substrate;
    public Image itemIcon;
    public Text count;
    public GameObject countParant;
    public Sprite defaultSubSprite;
    public Sprite selectedSubSprite;
    public Vector4 colorNonCount = new(1, 0.3f, 0.2f, 1);
    public bool selectable;

    [RunTime] public AbstractItem? currentItem;

    private string _currentSprite = "";
    private int _shownCount = int.MinValue;

    public bool isSelectedNow { get; private set; }

    public bool IsWeapon => currentItem.OrNone()?.itemData is WeaponItemData;

    /// <summary>The last grenade has been thrown, so there is nothing to take in hand.</summary>
    public bool IsLastThrown => currentItem.OrNone() is ThrowingWeapon { IsSpent: true };

    public void Click() => onClick.Raise(this);

    /// <summary>What a finger or a key does.</summary>
    public void Press()
    {
        if (IsLastThrown)
        {
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.CHEST_REFUSED);
            CounterPulse.Start(count.GameObject, 1, PulseScale, PulseTime);
            return;
        }
        if (!isSelectedNow && IsWeapon)
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.WEAPON_SELECT);
        Click();
    }

    public void SetShortcutState(bool selected)
    {
        substrate.Sprite = selectable && selected ? selectedSubSprite : defaultSubSprite;
        isSelectedNow = selected;
    }

    public void UpdateView()
    {
        var item = currentItem.OrNone();
        itemIcon.Enabled = item is not null;
        countParant.SetActive(item is not null);
        if (item is null)
            return;
        UpdateSprite(item.itemData);
        UpdateCount();
    }

    /// <summary>A blade shows no number: it always has one blow in its magazine, and a 1 would look like the last one.
    /// Grenades of all kinds are counted together, since the next kind comes into the hand when one is used up.</summary>
    public void UpdateCount()
    {
        if (currentItem.OrNone() is { } item)
            ShowCount(item switch
            {
                MeleeWeapon => Magazine.Endless,
                ThrowingWeapon grenade => grenade.GetCount() + RoguelikeManager.CountOtherGrenades(grenade.weaponData),
                _ => item.GetCount(),
            });
    }

    protected override void OnStarted() => button.Clicked.Add(Press);

    private void UpdateSprite(AbstractItemData item)
    {
        var icon = item is WeaponItemData { skins.Count: > 0 } weapon ? SkinManager.GetDataInUse(weapon).imageSpriteName : item.imageSpriteName;
        if (icon == _currentSprite)
            return;
        _currentSprite = icon;
        itemIcon.Sprite = Sprite.Find(icon);
    }

    private void ShowCount(int left)
    {
        if (left == _shownCount)
            return;
        _shownCount = left;
        var isCounted = left < Magazine.Endless;
        count.Content = isCounted ? left.ToString(CultureInfo.InvariantCulture) : " ";
        itemIcon.Rect.LowerAnchor = new Vector2(0, isCounted ? RoomForCount : 0);
        count.Colour = left > 0 ? Vector4.One : colorNonCount;
    }
}
