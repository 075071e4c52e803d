namespace Korvath;

// The strip of leagues, and the banner over the one that the player is in.
public partial class TournamentResultWindow
{
    public AlphaGroup titleRoot;
    public Image leagueImage;
    public Text leagueText;

    /// <summary>Lights that come with a better league, and with a worse one.</summary>
    public GameObject titleFXUp;
    public GameObject titleFXDown;
    public GameObject leagueRoot;
    public List<LeagueView> leagueViews = [];
    public float leagueGap = 70;
    public float moveLeagueDuration = 1;
    public float scaleTitleDuration = 0.5f;

    private IEnumerator<Wait> ChangeLeague()
    {
        var (from, to) = (LastLeague, League);
        yield return Wait.Seconds(1.5f);
        Play(SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_BANNER_REMOVE);
        yield return Wait.For(StartRoutine(ScaleBanner(from, 1, 0)));
        for (var elapsed = 0f; elapsed < moveLeagueDuration; elapsed += Time.Delta)
        {
            CenterLeague(float.Lerp((float)from, (float)to, elapsed / moveLeagueDuration));
            yield return Wait.Frame;
        }
        CenterLeague((float)to);
        leagueViews[(int)to].SetLocked(false);
        Play(to > from ? SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_JINGLE_UPGRADE : SoundKeys.ROGUELIKE_TOURNAMENT_RESULT_JINGLE_DOWNGRADE);
        yield return Wait.Seconds(1);
        ShowBanner(to);
        (to > from ? titleFXUp : titleFXDown).SetActive(true);
        yield return Wait.For(StartRoutine(ScaleBanner(to, 0, 1)));
        _canGoOn = true;
    }

    private void FinishLeague()
    {
        ShowBanner(League);
        CenterLeague((float)League);
        for (var i = 0; i < leagueViews.Count; i++)
            leagueViews[i].MakeRoom(i == (int)League ? 1 : 0, titleRoot.Rect.Width);
        titleRoot.Transform.LocalScale = Vector3.One;
    }

    private void ShowLocks()
    {
        for (var i = 0; i < leagueViews.Count; i++)
        {
            leagueViews[i].leagueImage.SpriteName = LeagueNames.EmblemOf((League)i);
            leagueViews[i].SetLocked(i > Math.Max(Store.MaxLeague.Value, Store.LastLeague.Value));
        }
    }

    private void ShowBanner(League league)
    {
        leagueText.Content = LeagueNames.Of(league);
        leagueImage.SpriteName = LeagueNames.EmblemOf(league);
    }

    /// <summary>There are seven of them, so the middle one lies in the middle.</summary>
    private void CenterLeague(float league)
    {
        var step = leagueViews[0].Rect.Height + leagueGap;
        leagueRoot.Rect.AnchoredPosition = new Vector2(step * (leagueViews.Count / 2f - league - 0.5f), leagueRoot.Rect.AnchoredPosition.Y);
    }

    /// <summary>The banner grows out of the league's emblem, or shrinks back into it.</summary>
    private IEnumerator<Wait> ScaleBanner(League league, float from, float to)
    {
        for (var elapsed = 0f; elapsed < scaleTitleDuration; elapsed += Time.Delta)
        {
            Show(float.Lerp(from, to, elapsed / scaleTitleDuration));
            yield return Wait.Frame;
        }
        Show(to);

        void Show(float size)
        {
            titleRoot.Transform.LocalScale = new Vector3(size);
            leagueViews[(int)league].MakeRoom(size, titleRoot.Rect.Width);
        }
    }
}
