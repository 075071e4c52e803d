namespace Korvath;

/// <summary>The weapon slots and the weapon in hand.</summary>
public partial class WeaponItemsManager : AbstractItemsManager
{
    private const float FirstBuildDelay = 0.5f;

    /// <summary>The hands, shared by all weapons.</summary>
    public Animator hands;

    /// <summary>Moves and sways with the weapon in hand.</summary>
    public GameObject handsRoot;
    [Optional] public StateMachine? noWeaponsAnimatorController;
    public List<WeaponSlot> weaponSlots = [];
    public WeaponsDataList weaponDataList;
    [Optional, OnSameElement] public RemoteConfigWeaponAmmoModeSetter? weaponAmmoModeSetter;

    /// <summary>Another weapon is in hand, or none.</summary>
    [RunTime] public BindableEvent onWeaponChanged = new();

    private readonly HashSet<string> _readPrefabs = [];
    private Routine? _rebuilding;
    private Routine? _reading;
    private PoolObjectData? _casings;

    public static WeaponItemsManager? Instance => SceneInstance<WeaponItemsManager>.Get();

    /// <summary>The weapon in hand, or none.</summary>
    public AbstractWeapon? currentWeaponItem { get; private set; }

    /// <summary>The quick slot of the weapon in hand.</summary>
    public int selectedShortcutID { get; private set; } = -1;

    /// <summary>That of the weapon that he held before.</summary>
    public int slotBefore { get; private set; } = -1;

    /// <summary>What the weapon in hand has left.</summary>
    public int ammoCount { get; private set; }

    private static bool IsReady => SkinManager.IsLoaded;

    public WeaponItemData? GetItemDataByItemID(int itemID) => weaponDataList.GetItemsByID(itemID);

    /// <summary>True for every weapon of the game, owned or not.</summary>
    public override bool HasItem(int itemID) => GetItemDataByItemID(itemID) is not null;

    public override AbstractItem? GetItemByID(int itemID) => SlotWeapon(itemID) ?? base.GetItemByID(itemID);

    public WeaponItemData? GetWeaponFromSlot(int shortcutID) => SlotOf(shortcutID)?.currentWeapon.OrNone()?.weaponData;

    public AbstractWeapon? GetCurrentWeaponItem() => currentWeaponItem.OrNone();

    public bool IsCurrentWeapon() => currentWeaponItem.Exists();

    public bool IsCurrentMeleeWeapon() => currentWeaponItem.OrNone() is MeleeWeapon;

    public override void Init() { }

    /// <summary>Puts a weapon into its slot and takes it in hand. Whoever asks puts the others away.</summary>
    public override void UseItemByItemID(int itemID, bool purchased)
    {
        if (itemID <= 0 || GetItemDataByItemID(itemID) is not { } weapon)
            return;
        Inventory.Instance.OrNone()?.SetItemToShortcut(weapon.availableShortcut, itemID, purchased);
        SelectSlot(weapon.availableShortcut);
    }

    public override void StopUseItemByItemID(int itemID)
    {
        foreach (var slot in weaponSlots)
            if (slot.currentWeapon.OrNone()?.itemData.itemID == itemID)
                slot.HideItem();
    }

    /// <summary>Lends a weapon without giving it.</summary>
    public void SetDailyWeapon(int itemID)
    {
        foreach (var slot in weaponSlots)
            slot.HideItem();
        UseItemByItemID(itemID, purchased: false);
    }

    /// <summary>Puts back what lay there before.</summary>
    public void ResetDailyWeapon(int itemID) => SetDailyWeapon(itemID);

    /// <summary>Takes what lies in a slot in hand; if it is empty, the first weapon that there is.</summary>
    public void SelectSlot(int shortcutID)
    {
        if (shortcutID != selectedShortcutID)
            slotBefore = selectedShortcutID;
        selectedShortcutID = shortcutID;
        UpdateWeaponsInSlots();
    }

    /// <summary>Takes in hand what he had there before, if he has anything else.</summary>
    public void SelectSlotBefore()
    {
        if (items.Count > 1)
            SelectSlot(slotBefore);
    }

    /// <summary>Puts a weapon into its slot while another one stays in hand.</summary>
    public void SetWeaponWithoutTake(int itemID)
    {
        if (itemID <= 0 || GetItemDataByItemID(itemID) is not { } weapon)
            return;
        Inventory.Instance.OrNone()?.SetItemToShortcut(weapon.availableShortcut, itemID, purchased: false);
        UpdateWeaponsInSlots();
    }

    /// <summary>Builds anew what has changed in the save, and takes the chosen weapon in hand: at once, or some frames later if nobody has held it yet.</summary>
    public void UpdateWeaponsInSlots()
    {
        string[] unread = [.. weaponSlots.Select(ChosenFor).SelectMany(static chosen => chosen.Skin is null ? [] : chosen.Weapon!.PrefabsWith(chosen.Skin)).Except(_readPrefabs)];
        var reading = unread.Length > 0 ? Resources.Prepare(unread) : Task.CompletedTask;
        StopRoutine(_reading);
        if (reading.IsCompleted || !IsActiveAndEnabled)
            BuildSlots(unread);
        else
            _reading = StartRoutine(BuildWhenRead(reading, unread));
    }

    /// <summary>Does the same half a second later.</summary>
    public void OnUpdateWeapons()
    {
        StopRoutine(_rebuilding);
        _rebuilding = StartRoutine(IEBuildSlots());
    }

    public void SetNoWeaponsAnimatorController()
    {
        if (noWeaponsAnimatorController is not null)
            hands.Machine = noWeaponsAnimatorController;
    }

    /// <summary>Each weapon looks at its perks anew.</summary>
    public void UpdateWeaponsParams()
    {
        foreach (var slot in weaponSlots)
            slot.currentWeapon.OrNone()?.UpdateParams();
    }

    public void UpdateDamage(WeaponItemData weapon, float multiplier) => SlotWeapon(weapon.itemID)?.UpdateDamage(multiplier);

    public void UpdateMaterial(WeaponItemData weapon, Engine.Rendering.Material? material) => SlotWeapon(weapon.itemID)?.UpdateMaterials(material);

    protected override void OnStarted()
    {
        OnUpdateWeapons();
        GameplayManager.Instance.OrNone()?.OnPlayerLocationEntered.Add(ChooseWeaponMode);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameplayManager.Instance.OrNone()?.OnPlayerLocationEntered.Remove(ChooseWeaponMode);
    }

    protected override void OnLateUpdate()
    {
        if (!IsReady)
            return;
        var weapon = currentWeaponItem.OrNone();
        ammoCount = weapon?.GetCount() ?? 0;
        if (PlayerHealthController.Instance.OrNone()?.isDead == true)
            return; // a run ends with his death, and while the HUD fades it would show the ammunition of his weapons at home
        var others = weapon is ThrowingWeapon ? RoguelikeManager.CountOtherGrenades(weapon.weaponData) : 0; // the button in the bar counts them, too
        GameGUIManager.Instance.OrNone()?.ShowAmmo(weapon?.currentAmmoInMag ?? 0, (weapon?.currentAmmoInPack ?? 0) + others, weapon is null or MeleeWeapon);
    }

    private IEnumerator<Wait> IEBuildSlots()
    {
        yield return Wait.Seconds(FirstBuildDelay);
        yield return Wait.Until(() => IsReady);
        UpdateWeaponsInSlots();
    }

    private IEnumerator<Wait> BuildWhenRead(Task reading, string[] prefabs)
    {
        yield return Wait.For(reading);
        BuildSlots(prefabs);
    }

    private void BuildSlots(string[] readPrefabs)
    {
        _readPrefabs.UnionWith(readPrefabs);
        foreach (var slot in weaponSlots)
            Rebuild(slot);
        SelectWeaponInSlot();
        if (!currentWeaponItem.Exists())
            SetNoWeaponsAnimatorController();
    }

    /// <summary>What the player has chosen for a slot, none for an empty one.</summary>
    private (WeaponItemData? Weapon, SkinDataItem? Skin) ChosenFor(WeaponSlot slot)
    {
        var id = Inventory.Instance.OrNone()?.GetItemIDByShortcutID(slot.shortcutID) ?? 0;
        var weapon = id > 0 ? GetItemDataByItemID(id) : null;
        if (id > 0 && weapon is not { skins.Count: > 0 })
            Log.Once(LogLevel.Warning, $"Quick slot {slot.shortcutID} holds {id}, which is no weapon; the slot stays empty.", this);
        return weapon is { skins.Count: > 0 } ? (weapon, SkinManager.GetDataInUse(weapon)) : default;
    }

    private void Rebuild(WeaponSlot slot)
    {
        var (weapon, skin) = ChosenFor(slot);
        if (skin is not null && slot.Holds(weapon!, skin))
            return;
        if (skin is not null && PlayerDataManager.Data.Skins.GetWeaponSkinUsed(weapon!.itemID) is var worn && worn != skin.ID)
            Log.Once(LogLevel.Warning, $"The skin {worn} of '{weapon.name}' is gone; it shows its first one.", this);
        if (slot.currentWeapon.Exists())
            slot.DestroyItem();
        if (skin is not null)
            slot.CreateItem(weapon!, skin, hands, handsRoot);
    }

    private void SelectWeaponInSlot()
    {
        var slot = SlotOf(selectedShortcutID);
        if (slot?.currentWeapon.Exists() != true)
            slot = weaponSlots.Find(other => other.currentWeapon.Exists());
        if (slot is not null)
            selectedShortcutID = slot.shortcutID;
        foreach (var other in weaponSlots)
            if (other != slot && other.IsInHand)
                other.HideItem(); // a key may have come before the bar knew of a new weapon
        var weapon = slot?.currentWeapon;
        if (currentWeaponItem.OrNone() != weapon)
        {
            currentWeaponItem = weapon;
            KeepCasings(weapon?.weaponData.casingObjectData);
            items = [.. weaponSlots.Select(other => other.currentWeapon.OrNone()).OfType<AbstractWeapon>()];
            OnWeaponChanged();
        }
        slot?.ShowItem(hands);
    }

    /// <summary>Those of the weapon before go, unless this one throws out the same.</summary>
    private void KeepCasings(PoolObjectData? casings)
    {
        if (_casings != casings)
            _casings?.DestroyAll();
        _casings = casings;
    }

    private void OnWeaponChanged()
    {
        if (currentWeaponItem.OrNone() is { } weapon)
        {
            ammoCount = weapon.GetCount();
            PlayerInputController.Instance.OrNone()?.ZoomSwitch(false);
            ShowControlsFor(weapon);
            PlayerInputController.Instance.OrNone()?.Sights.RaiseHeld();
        }
        onWeaponChanged.Raise();
    }

    private static void ShowControlsFor(AbstractWeapon weapon)
    {
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        var kind = weapon.weaponData.weaponClass;
        hud.showButtons = kind is not (WeaponItemClass.Melee or WeaponItemClass.Throwing or WeaponItemClass.Minigun);
        hud.showZoomButton = hud.showButtons && kind != WeaponItemClass.Flamethrower;
        hud.ShowGUI();
    }

    private WeaponSlot? SlotOf(int shortcutID) => weaponSlots.Find(slot => slot.shortcutID == shortcutID);

    private AbstractWeapon? SlotWeapon(int itemID)
    {
        foreach (var slot in weaponSlots)
            if (slot.currentWeapon.OrNone() is { } weapon && weapon.itemData.itemID == itemID)
                return weapon;
        return null;
    }
}
