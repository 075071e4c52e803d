/*
 * Shows or hides the button that opens the run's statistics under the PAUSE header.
 */
namespace Korvath;

/// <summary>Opens the statistics of a run, which waits meanwhile.</summary>
public partial class SkillsButton : Component
{
    [OnSameElement] public Button click;

    public void Show() => GameObject.SetActive(true);

    public void Hide() => GameObject.SetActive(false);

    protected override void OnStarted() => click.Clicked.Add(Open);

    private static void Open()
    {
        // While a location loads the click is dropped, not kept for later.
        if (LocationLoadManager.IsLoading)
            return;
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_PAUSE_STATS_BUTTON_CLICK);
        UIManager.SkillsRoguelikeWindow("PAUSE");
    }
}
