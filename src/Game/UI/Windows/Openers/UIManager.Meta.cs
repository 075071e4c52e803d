namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? ResultWindow() => Open();
    public static AbstractDialog? DailyResultWindow() => Open();
    public static AbstractDialog? ShootingGalleryResultWindow() => Open();
    public static AbstractDialog? DeathWindow() => Open();
    public static AbstractDialog? DailyRewardWindow() => Open();
    public static AbstractDialog? LuckyWheelWindow() => Open();
    public static AbstractDialog? LootboxOpenWindow() => Open();
    public static AbstractDialog? BattlePassMainWindow() => Open();
    public static AbstractDialog? BattlePassOfferWindow() => Open();
    public static AbstractDialog? GameModeWindow() => Open();

    /// <summary>Shows what the player's experience has brought him in the battle pass.</summary>
    public static BattlePassResultWindow? BattlePassResultWindow(int addExperience)
    {
        var window = Open<BattlePassResultWindow>();
        window.OrNone()?.Init(addExperience);
        return window;
    }
}
