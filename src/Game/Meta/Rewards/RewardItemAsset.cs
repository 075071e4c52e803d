namespace Korvath;

/// <summary>A reward that the game hands out outside a fight. Everybody shares it; its name identifies it in the save.</summary>
public partial class RewardItemAsset : DataAsset
{
    /// <summary>Found in a level: a skin then has no count to show.</summary>
    public bool isLootItem;

    public RewardItemType type = RewardItemType.Currency;

    // Which of the kind, as far as there are several.
    public CurrencyItemType currencyType;
    public MedkitItemType medkitType;
    public ArmorItemType armorType;
    public DetailItemType detailType;
    public PlankItemType plankType;

    /// <summary>The weapon, or the one whose skin it is. All means a skin that is drawn when the reward is shown.</summary>
    public WeaponItemType weaponType;

    [Optional] public Sprite sprite;

    /// <summary>The weight of the lucky wheel's draw.</summary>
    public float chance;

    public int skinId;

    /// <summary>What is drawn is a whole skin that can't be bought in any way, not pieces of another.</summary>
    public bool exclusive;

    public int count;

    /// <summary>Paid for what the player owns already. What he can't carry is worth what shops take for it.</summary>
    public int compensationMoneyCount;

    [RunTime] public bool isGeneratedSkin;

    public int ammoCount;
    public int medkitCount;
    public int armorCount;
    public int portalsCount;

    /// <summary>Given where no skin could be drawn.</summary>
    [Optional] public RewardItemAsset replacement;

    /// <summary>The player takes the weapon into his hands at once.</summary>
    public bool replaceActiveItem;

    public bool hasAdRewardParams;
    public AdRewardParams adRewardParams = new();
    public bool isJackpot;
    public LuckyWheelRarityType secretItemColor;

    /// <summary>What a secret prize stands for.</summary>
    public List<RewardItemAsset> secretSetRewards = [];

    public bool showOnlyOnce;

    public bool HasReward() => type != RewardItemType.None;

    public bool IsCurrency() => type == RewardItemType.Currency;

    public bool IsDetail() => type == RewardItemType.Detail;

    public bool IsMedkit() => type == RewardItemType.Medkit;

    public bool IsWeapon() => type == RewardItemType.Weapon;

    public bool IsWeaponSkin() => type == RewardItemType.WeaponSkin;

    public bool IsPlank() => type == RewardItemType.Plank;

    public bool IsPortal() => type == RewardItemType.Portal;

    public bool IsArmor() => type == RewardItemType.Armor;

    public bool IsTicket() => type == RewardItemType.Ticket;

    public bool IsAmmo() => type == RewardItemType.Ammo;

    public bool IsConsumableSet() => type == RewardItemType.ConsumableSet;

    public bool IsRCoin() => type == RewardItemType.RCoin;

    public bool IsLuckyWheelSecretItem() => type == RewardItemType.SecretSet;

    public bool IsNotJackpot() => IsLuckyWheelSecretItem() && !isJackpot;

    public bool IsGrenade() => IsWeapon() && weaponType is WeaponItemType.Round_Hand_Grenade or WeaponItemType.Stick_Hand_Grenade;

    public bool IsReplaceable() => IsPlank() || IsWeapon();

    public bool IsWeaponOrWeaponSkin() => IsWeapon() || IsWeaponSkin();

    public bool IsNotLootItem() => HasReward() && !isLootItem;

    public bool IsShowOnlyOnceReward() => showOnlyOnce;

    /// <summary>The amount says something and is shown.</summary>
    public bool HasCount() => type switch
    {
        RewardItemType.Currency or RewardItemType.Detail or RewardItemType.Medkit or RewardItemType.Portal
            or RewardItemType.Armor or RewardItemType.Ticket or RewardItemType.Ammo or RewardItemType.RCoin => true,
        RewardItemType.Weapon => IsGrenade(),
        RewardItemType.WeaponSkin => !isLootItem,
        _ => false,
    };
}
