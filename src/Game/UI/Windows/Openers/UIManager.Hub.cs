namespace Korvath;

public partial class UIManager
{
    /// <summary>The source tells from where the player came to the map.</summary>
    public static AbstractDialog? LevelMapWindow(string sourceName, bool forceTimeShiftingMode)
    {
        Korvath.LevelMapWindow.forceTimeShiftingMode = forceTimeShiftingMode;
        Korvath.LevelMapWindow.openWindowSource = sourceName;
        return OpenOnce<LevelMapWindow>();
    }

    public static TutorialWindow? TutorialWindow(TutorialWindow.TutorialWindowParams tutorialWindowParams)
    {
        var window = OpenAnother<TutorialWindow>();
        window.OrNone()?.Init(tutorialWindowParams);
        return window;
    }
}
