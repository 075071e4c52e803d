namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? SelectionBonusWindow() => Open();
    public static AbstractDialog? MiniWeaponShopWindow() => Open();
    public static AbstractDialog? AvelibleWeapons() => Open("AvelibleWeaponRoguelikeWindow");

    /// <summary>Opens on one of its panels.</summary>
    public static RoguelikeModeWindow? RoguelikeModeWindow(int indexPanel)
    {
        var window = Open<RoguelikeModeWindow>();
        window.OrNone()?.Init(indexPanel);
        return window;
    }
}
