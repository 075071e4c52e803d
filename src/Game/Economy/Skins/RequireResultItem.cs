namespace Korvath;

/// <summary>Where the player gets a skin that money can't buy, and whether he can get it now.</summary>
public readonly record struct RequireResultItem(SkinRequireType type, bool isActive);

public enum SkinRequireType
{
    SkinPack = 0,
    WeaponSet = 1,
}
