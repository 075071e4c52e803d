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
    public static AbstractDialog? GameModeWindow() => Open();

    /// <summary>The source tells the reports from where the player came to the pass, like that of its offer.</summary>
    public static AbstractDialog? BattlePassMainWindow(string sourceName)
    {
        Korvath.BattlePassMainWindow.sourceName = sourceName;
        return Open();
    }

    public static AbstractDialog? BattlePassOfferWindow(string sourceName)
    {
        Korvath.BattlePassOfferWindow.sourceName = sourceName;
        return Open();
    }

    /// <summary>Shows rewards and gives them when the player takes them. Money counts times the multiplier. <paramref name="take"/> notes that
    /// they are taken, and is saved with them; if it answers that they were taken before, nothing is given.</summary>
    public static RewardWindow? RewardWindow(List<RewardItemAsset> rewards, List<RewardItemAsset> extraRewards, float multiplier, Func<bool> take, Action? onClosed = null)
    {
        var window = OpenAnother<RewardWindow>();
        if (!window.Exists())
            return null;
        window.OnBackClick += onClosed;
        window.Init(rewards, extraRewards, multiplier, take);
        return window;
    }

    /// <summary>Shows what a cell of the battle pass holds, and gives it.</summary>
    public static BattlePassRewardWindow? BattlePassRewardWindow(BattlePassItemData levelData, bool isPremium)
    {
        var window = Open<BattlePassRewardWindow>();
        window.OrNone()?.Init(levelData, isPremium);
        return window;
    }

    /// <summary>Shows what the player's experience has brought him in the battle pass.</summary>
    public static BattlePassResultWindow? BattlePassResultWindow(int addExperience, int bonus)
    {
        var window = Open<BattlePassResultWindow>();
        window.OrNone()?.Init(addExperience, bonus);
        return window;
    }
}
