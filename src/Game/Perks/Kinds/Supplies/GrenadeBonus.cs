namespace Korvath;

/// <summary>So many grenades, the better the later in a run.</summary>
public class GrenadeBonus : RunPerk
{
    /// <summary>By rising location; the last row that the run has reached counts.</summary>
    public List<GrenadeSetting> settings = [];

    /// <summary>What the present offer shows and gives.</summary>
    [RunTime] public WeaponItemData? currentGrenade;

    public override bool HasSprite => false;
    public override bool ShowDescription => false;
    public override bool IsSupply => true;

    private static WeaponsDataList? Weapons => WeaponItemsManager.Instance.OrNone()?.weaponDataList;

    public override bool Init() => (currentGrenade = GetGrenade()) is not null;

    public override string GetSpriteName() => currentGrenade?.imageSpriteName ?? "";

    public override string GetText() => $"{currentGrenade?.itemName} + {value}";

    /// <summary>Goes into the hand, not into the set.</summary>
    public override void AddBonus()
    {
        if (currentGrenade is { } grenade)
            RoguelikeManager.SetGrenade(grenade, value);
    }

    /// <summary>The grenade of the present location, if there is one.</summary>
    public WeaponItemData? GetGrenade() => Find(settings.At(Location, static row => row.wave));

    /// <summary>The one that came before this; before the first there is only itself.</summary>
    public WeaponItemData? GetPreviousGrenade(int weaponID)
    {
        var row = settings.FindLastIndex(row => row.type == Weapons?.GetItemsByID(weaponID)?.type);
        return Find(settings.ElementAtOrDefault(Math.Max(0, row - 1)));
    }

    /// <summary>The latest kind that passes the test.</summary>
    public WeaponItemData? GetBestGrenade(Func<WeaponItemData, bool> test)
    {
        var kind = Find(settings.LastOrDefault());
        while (kind is not null && !test(kind))
            kind = GetPreviousGrenade(kind.itemID) is { } before && before != kind ? before : null;
        return kind;
    }

    private static WeaponItemData? Find(GrenadeSetting? row) => row is null ? null : Weapons?.GetItemsByType(row.type);

    public class GrenadeSetting
    {
        public int wave;
        public WeaponItemType type;
    }
}
