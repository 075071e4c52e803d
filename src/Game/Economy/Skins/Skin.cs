namespace Korvath;

/// <summary>One skin of a weapon, and how far the player is with it.</summary>
public class Skin(WeaponItemData weapon, SkinDataItem data)
{
    [RunTime] public int collectedPiecesCount;

    /// <summary>Complete and usable.</summary>
    [RunTime] public bool isCollected;
    [RunTime] public bool isUsed;

    public WeaponItemData weaponItemData => weapon;
    public SkinDataItem data { get; } = data;
    public int ID => data.ID;
    public int grade => data.grade;
    public string name => data.name;
    public string spriteName => data.imageSpriteName;
    public int totalPiecesCount => data.totalPiecesCount;

    /// <summary>Comes whole: pieces don't add up to it.</summary>
    public bool exclusive => data.exclusive;
    public int price => data.price;

    /// <summary>The price of the pieces that are missing.</summary>
    public int GetPriceByPiecesCount(int collectedPieces) => Math.Max(1, price - price / Math.Max(1, totalPiecesCount) * collectedPieces);
}
