namespace Korvath;

/// <summary>Where coins become strength: the lasting upgrades of one kind, and what the chosen one gives.</summary>
public class PumpingMenu : AbstractCategoryMenu
{
    private const float HideTime = 0.15f;
    private const float RebuildPause = 0.1f;

    /// <summary>One for each kind, in its order.</summary>
    public List<PropertiesButton> propertiesButtons = [];
    public UIAnimationContainer showAnimation;
    public UIAnimationContainer hideAnimation;
    public Rows<PumpingGroupUI> pumpingGroups;
    public PumpingViewItem pumpingView;
    [Optional] public Scroll? scrollRect;

    private PumpingType currentType;
    private PumpingUI? currentPumping;
    private bool _isShowedOnce;
    private bool _isChanging;

    /// <summary>A change that was cut short by another tab is finished.</summary>
    public override void OnShow()
    {
        base.OnShow();
        if (!_isChanging)
            return;
        _isChanging = false;
        UpdatePumping();
        showAnimation.Animate(this);
    }

    public override void UpdateNotification(CategoryButtonViewItem button) => button.SetStateNotification(false);

    public override void UpdateView() => pumpingView.UpdatePumping();

    public void ShowPumping(PumpingType type)
    {
        if (_isShowedOnce && type == currentType)
            return;
        currentType = type;
        for (var i = 0; i < propertiesButtons.Count; i++)
            propertiesButtons[i].SetSelected(i == (int)type);
        StopAllRoutines();
        _isChanging = _isShowedOnce = true;
        StartRoutine(IEShow());
    }

    public void ClearGroups() => pumpingGroups.Clear();

    public void UpdatePumping()
    {
        ClearGroups();
        foreach (var group in RoguelikeManager.BonusData.GetPumping(currentType))
        {
            var row = pumpingGroups.Add();
            row.Init(group);
            row.OnSelect.Add(OnSelect);
        }
        currentPumping = null;
        pumpingView.Init(null, null);
    }

    protected override void OnStarted()
    {
        for (var i = 0; i < propertiesButtons.Count; i++)
        {
            var type = (PumpingType)i;
            propertiesButtons[i].button.Clicked.Add(() => ShowPumping(type));
        }
        var isExplained = TutorialManager.Instance.OrNone()?.IsActiveNow<RoguelikeTutorial_Perks>() == true;
        if (scrollRect.Exists())
            scrollRect.Enabled = !isExplained;
        ShowPumping(isExplained ? PumpingType.Loot : PumpingType.Attack);
        pumpingView.OnBuy.Add(OnBuy);
    }

    private IEnumerator<Wait> IEShow()
    {
        hideAnimation.Animate(this);
        yield return Wait.RealSeconds(HideTime);
        UpdatePumping();
        yield return Wait.RealSeconds(RebuildPause);
        showAnimation.Animate(this);
        _isChanging = false;
    }

    private void OnSelect(PumpingUI chosen)
    {
        if (currentPumping != chosen)
            currentPumping.OrNone()?.OnDeselect();
        currentPumping = chosen;
        pumpingView.Init(chosen.GroupPumping, chosen.Pumping);
        TutorialManager.Instance.OrNone()?.NextStage<RoguelikeTutorial_Perks>(RoguelikeTutorial_Perks.Stage.ChoosePerk);
        if (scrollRect.Exists())
            scrollRect.Enabled = true;
    }

    /// <summary>A full step opens the next one.</summary>
    private void OnBuy()
    {
        pumpingView.UpdatePumping();
        if (currentPumping.OrNone() is not { } bought)
            return;
        bought.UpdatePumping();
        if (bought.Pumping.IsMaxUpgrade)
            foreach (var row in pumpingGroups)
                if (row.GroupPumping == bought.GroupPumping)
                    row.UpdatePumping();
        MainSoundManager.Instance.OrNone()?.PlayUISound(bought.Pumping.IsMaxUpgrade ? SoundKeys.ROGUELIKE_PERKS_LEVEL_MAX : SoundKeys.ROGUELIKE_PERKS_LEVEL_UP);
    }

    /// <summary>The button of one kind.</summary>
    public class PropertiesButton
    {
        private const float PaleAlpha = 0.6f;

        public Button button;
        public Image image;
        public AlphaGroup group;
        [SpriteKey] public string activeImage = "";
        [SpriteKey] public string disactiveImage = "";

        public void SetSelected(bool isSelected)
        {
            image.SpriteName = isSelected ? activeImage : disactiveImage;
            group.Alpha = isSelected ? 1 : PaleAlpha;
        }
    }
}
