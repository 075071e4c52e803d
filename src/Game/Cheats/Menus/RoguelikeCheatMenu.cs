namespace Korvath;

/// <summary>Gives what a run would only give by chance. Outside a run its lists do nothing.</summary>
public partial class RoguelikeCheatMenu : AbstractCheatMenu
{
    private const int None = -1;
    private const int OpenedLevel = 3;

    /// <summary>Tables of a run that give weapons do so at each kill.</summary>
    public static bool SpawnWeapon;

    public Button activateButton;
    public SwitchButton spawnWeapon;
    public Dropdown bonusPlayer;
    public Dropdown bonusWeapon;
    public Dropdown location;

    private List<AbstractBonus> playerBonus = [];
    private List<AbstractBonus> weaponBonus = [];
    private List<RoguelikeLocationPoolData.LocationData> avelibleLocations = [];

    /// <summary>After each choice nothing is chosen, or the entry that shows could never be chosen again.</summary>
    public override void UpdateView()
    {
        if (!RoguelikeManager.IsRoguelikeNow || RoguelikeManager.Mission is not { } place)
            return;
        playerBonus = RoguelikeManager.BonusData.bonuses.FindAll(static perk => perk.Init());
        weaponBonus = RoguelikeManager.BonusData.weaponBonuses.FindAll(static perk => perk.Init());
        avelibleLocations = RoguelikeManager.GetLocations(place.Number + 1).FindAll(static entry => entry.location is { canLoadScene: true });
        Fill(bonusPlayer, playerBonus.ConvertAll(static perk => perk.GetText()));
        Fill(bonusWeapon, weaponBonus.ConvertAll(static perk => perk.GetText()));
        Fill(location, avelibleLocations.ConvertAll(static entry => entry.location!.levelName));
    }

    protected override void OnStarted()
    {
        activateButton.Clicked.Add(Activate);
        spawnWeapon.onStateChanged.Add(static isOn => SpawnWeapon = isOn);
        bonusPlayer.Changed.Add(chosen => Choose(playerBonus, chosen, static perk => perk.AddBonus()));
        bonusWeapon.Changed.Add(chosen => Choose(weaponBonus, chosen, GiveToWeapon));
        location.Changed.Add(chosen => Choose(avelibleLocations, chosen, RoguelikeManager.ReplacePoolLocation));
        AddContests();
    }

    private static void Fill(Dropdown list, List<string> options)
    {
        list.SetOptions(options);
        list.SetValueSilently(None);
    }

    private static void Activate()
    {
        PlayerDataManager.Data.RoguelikeData.Tickets++;
        PlayerDataManager.Data.Locations.SetLevelOpened(LocationGroupType.Classic, OpenedLevel, true);
    }

    private static void GiveToWeapon(AbstractBonus perk)
    {
        if (WeaponItemsManager.Instance.OrNone()?.GetCurrentWeaponItem()?.itemData is { } held && RoguelikeManager.Items.GetWeaponByID(held.itemID) is { } carried)
            carried.Ability.Add(perk);
        else
            Log.Info("The run doesn't hold the weapon in hand.");
    }

    private void Choose<T>(List<T> entries, int chosen, Action<T> give)
    {
        if (!RoguelikeManager.IsRoguelikeNow || chosen < 0 || chosen >= entries.Count)
            return;
        give(entries[chosen]);
        UpdateView();
    }
}
