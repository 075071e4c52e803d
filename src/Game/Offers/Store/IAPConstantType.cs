namespace Korvath;

/// <summary>The products of the store. Packs name them, and their numbers never change.</summary>
public enum IAPConstantType
{
    NoProduct = 0,
    WeaponSet_Sergeant = 1,
    WeaponSet_Captain = 2,
    WeaponSet_Major = 3,
    WeaponSet_Colonel = 4,
    WeaponSet_General = 5,
    WeaponSet_Sergeant_Sale = 6,
    WeaponSet_Captain_Sale = 7,
    WeaponSet_Major_Sale = 8,
    WeaponSet_Colonel_Sale = 9,
    WeaponSet_General_Sale = 10,
    SuperPack = 53,
    CompleteSet_Starter = 101,
    CompleteSet_Master = 102,
    CompleteSet_Pro = 103,
    CompleteSet_Starter_Sale = 104,
    CompleteSet_Starter_Mega = 105,
    CompleteSet_Master_Sale = 106,
    CompleteSet_Pro_Sale = 107,
    PortalsPack_01 = 151,
    WeaponSkinPack_01 = 201,
    WeaponSkinPack_02 = 202,
    WeaponSkinPack_03 = 203,
    WeaponSkinPack_01_Sale = 204,
    WeaponSkinPack_02_Sale = 205,
    WeaponSkinPack_03_Sale = 206,
    MoneyPack_01 = 251,
    MoneyPack_02 = 252,
    MoneyPack_03 = 253,
    MoneyPack_04 = 254,
    MoneyPack_05 = 255,
    MoneyPack_06 = 256,
    MoneyPack_01_Sale = 257,
    MoneyPack_02_Sale = 258,
    MoneyPack_03_Sale = 259,
    MoneyPack_04_Sale = 260,
    MoneyPack_05_Sale = 261,
    MoneyPack_06_Sale = 262,
    TicketsPack_01 = 263,
    BattlePass_Level = 265,
}

/// <summary>From where the player bought.</summary>
public enum PurchaseSourceType
{
    None = 0,
    Arsenal = 1,
    Bank = 2,
    Offer = 3,
}
