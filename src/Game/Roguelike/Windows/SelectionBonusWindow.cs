namespace Korvath;

/// <summary>Three perks of which the player takes one before he goes on. Leaving it keeps them for when he comes back.</summary>
public class SelectionBonusWindow : AbstractDialog
{
    private const float CardsDelay = 0.25f;

    /// <summary>The window has closed, with a choice or without one.</summary>
    public static readonly BindableEvent onBonusSelected = new();

    public List<BonusItemUI> bonusesUI = [];

    /// <summary>Draws anew, once for each place.</summary>
    public Button adButton;

    /// <summary>Ends the run.</summary>
    public Button returnBase;

    public Button exitButton;

    private bool isGenerated;
    private bool _isLate;
    private bool _isAnswered;

    private static GameplayManager? Game => GameplayManager.Instance.OrNone();

    /// <summary>It opens amid a run by itself, too: a click that comes now was a shot.</summary>
    public bool IsNew => GetComponent<WindowKeys>() is { IsNew: true };

    /// <summary>Offers ultimates instead. One of them is to be taken, and the run stays where it is.</summary>
    public void GenerateUltaBonuses()
    {
        isGenerated = true;
        adButton.GameObject.SetActive(false);
        exitButton.GameObject.SetActive(false);
        Fill(RoguelikeManager.GetRandomUltaBonuses());
    }

    /// <summary>Offers the perks of the place before, behind whose ring he stands already. One of them is to be taken.</summary>
    public void OfferLate()
    {
        _isLate = true;
        exitButton.GameObject.SetActive(false);
    }

    /// <summary>The window lives to the end of the frame, and only the first choice counts.</summary>
    public void Choose(AbstractBonus perk, bool onlyClose)
    {
        if (_isAnswered)
            return;
        _isAnswered = true;
        perk.AddBonus();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: BonusWindow.Bonus.{perk.GetType().Name}");
        if (_isLate)
            RoguelikeManager.TakeLatePerk();
        else if (!onlyClose)
            RoguelikeManager.NextLocation();
        base.Close();
    }

    public override void ShowSample()
    {
        isGenerated = true;
        var longest = RoguelikeManager.BonusData.bonuses.OrderByDescending(static perk => perk.GetText().Length).ToArray();
        Fill([.. longest.Where(static perk => perk.regularity).Take(1), .. longest.Where(static perk => perk is not AbstractUltimateBonus).Take(1), longest[0]]);
    }

    protected override void OnStarted()
    {
        if (!isGenerated)
        {
            UpdateBonus(reset: false);
            adButton.GameObject.SetActive(!RoguelikeManager.ResetBonus);
        }
        adButton.Clicked.Add(DrawAnew);
        returnBase.Clicked.Add(GoHome);
        Game?.HideIndicatorDoor();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_SELECTION_BONUS_WINDOW_OPEN);
        StartRoutine(PlayCards());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onBonusSelected.Raise();
    }

    private void UpdateBonus(bool reset) => Fill(RoguelikeManager.GetBonuses(reset));

    private void Fill(List<AbstractBonus> perks)
    {
        for (var i = 0; i < bonusesUI.Count; i++)
        {
            bonusesUI[i].GameObject.SetActive(i < perks.Count);
            if (i < perks.Count)
                bonusesUI[i].Init(perks[i], onlyClose: isGenerated);
        }
    }

    private void DrawAnew()
    {
        if (_isAnswered || IsNew || RoguelikeManager.ResetBonus)
            return;
        adButton.GameObject.SetActive(false);
        UpdateBonus(reset: true);
        StartRoutine(PlayCards());
    }

    private void GoHome()
    {
        if (_isAnswered || IsNew || !RoguelikeManager.GoHome())
            return;
        _isAnswered = true;
        base.Close();
    }

    public override void Close()
    {
        if (_isAnswered)
            return;
        _isAnswered = true;
        base.Close();
        RoguelikeManager.ShowOpenRings();
    }

    private static IEnumerator<Wait> PlayCards()
    {
        yield return Wait.RealSeconds(CardsDelay);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_SELECTION_BONUS_WINDOW_BONUS_BUTTONS_POPUP);
    }
}
