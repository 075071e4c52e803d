namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? CarDetailsWindow() => Open();
    public static AbstractDialog? CannonDetailsWindow() => Open();
    public static AbstractDialog? WeaponShopWindow() => Open();
    public static AbstractDialog? SkinShopWindow() => Open();
    public static AbstractDialog? WorkshopWindow() => Open();
    public static AbstractDialog? BankWindow() => Open();
    public static AbstractDialog? FastShopWindow() => Open();
    public static AbstractDialog? MiniBankWindow() => Open();
}
