using Korvath.Storage;

namespace Korvath;

/// <summary>What a build still lacks: its present chapter of three parts, and one button, which buys a part or installs it.
/// The player walks in and out of it and keeps his controls. Each refresh shows the state of the build and remembers nothing.</summary>
public abstract partial class AbstractDetailsWindow : AbstractDialog, IActionOffer
{
    /// <summary>The first part stands alone, the others come in chapters.</summary>
    public const int ChapterSize = 3;

    private const float PartShare = 100f / ChapterSize;

    /// <summary>The background of a bought part's card, and of one that isn't bought.</summary>
    [SpriteKey] public string activePartSubSpriteName = "";
    [SpriteKey] public string inactivePartSubSpriteName = "";

    /// <summary>The cards tell which part of the whole they show.</summary>
    public bool numbersParts;

    /// <summary>The chapter's bar and what belongs to it.</summary>
    public GameObject detailsProgressRoot;
    public FillingBar detailsProgress;
    public ProgressFillTextItem totalProgress;
    public List<DetailViewItem> details = [];

    public UpgradeButton buyButton;
    public ShinyButton installButton;
    public DetailsFlowAnimation detailFlowAnimation;

    /// <summary>What the window says when there is nothing left to build.</summary>
    [Optional] public GameObject chapter2MessageRoot;

    private Routine? _ending;

    public Button? Action => buyButton.GameObject.IsActive ? buyButton.button : installButton.GameObject.IsActive ? installButton.button : null;

    /// <summary>The build that the window is about.</summary>
    protected abstract AbstractBuildManager? Build { get; }

    /// <summary>The percentage to which the bar was last sent, also in an earlier run of the program.</summary>
    protected abstract StoredFloat BarPercent { get; }

    protected abstract TaskDisplayItemType Task { get; }

    /// <summary>Shows the build as it is then.</summary>
    public void UpdateView(float delay = 0) => StartRoutine(Refresh(delay));

    /// <summary>In the middle of a chapter: one part stands, one waits, one is too dear.</summary>
    public override void ShowSample()
    {
        PlayerDataManager.Data.Details = 9;
        for (var i = 0; i < Build!.detailsList.Count; i++)
            (Build.detailsList[i].isCollected, Build.detailsList[i].isShown) = (i < 6, i < 5);
        UpdateView();
    }

    /// <summary>Answers whether all parts are installed.</summary>
    public bool SetTotalProgressView()
    {
        var parts = Build!.detailsList;
        var installed = parts.Count(static detail => detail is { isCollected: true, isShown: true });
        totalProgress.SetProgress(installed * 100f / parts.Count);
        return installed == parts.Count;
    }

    /// <summary>Everything is installed, and no film of it runs any more.</summary>
    protected abstract void OnFinished();

    protected override void OnStarted()
    {
        chapter2MessageRoot.OrNone()?.SetActive(false);
        foreach (var card in details)
            card.Setup(activePartSubSpriteName, inactivePartSubSpriteName, numbersParts);
        detailsProgress.SetProgress(BarPercent.Value);
        UpdateView();
        buyButton.AddListener(Buy);
        installButton.AddListener(Install);
    }

    private IEnumerator<Wait> Refresh(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (!Build.Exists())
            yield break;
        var isFinished = SetTotalProgressView();
        detailsProgressRoot.SetActive(!isFinished);
        if (isFinished)
            ShowFinished();
        else if (Build.detailsList[0] is { isShown: false } first)
            ShowFirst(first);
        else
            ShowChapter(Build.detailsList);
    }

    private void ShowFirst(AbstractBuildManager.DetailItem first)
    {
        details[0].Hide();
        details[1].Hide();
        details[2].SetSourceDetail(first);
        ShowProgress(first.isCollected ? 100 : 0, first.isCollected ? 100 : PlayerDataManager.Data.Details * 100f / first.data.detailsCount);
        ShowButton(first);
    }

    /// <summary>The first three parts of which one is still to be installed.</summary>
    private void ShowChapter(List<AbstractBuildManager.DetailItem> parts)
    {
        var start = 1 + (parts.FindIndex(1, static detail => !detail.isShown) - 1) / ChapterSize * ChapterSize;
        var chapter = parts.GetRange(start, ChapterSize);
        var (progress, possible, gears) = (0f, 0f, (float)PlayerDataManager.Data.Details);
        for (var i = 0; i < ChapterSize; i++)
        {
            details[i].SetSourceDetail(chapter[i]);
            if (chapter[i].isCollected)
            {
                progress += PartShare;
                possible += PartShare;
                continue;
            }
            var price = chapter[i].data.detailsCount;
            possible += PartShare * Math.Min(1, gears / price);
            gears = Math.Max(0, gears - price);
        }
        ShowProgress(progress, possible);
        ShowButton(chapter.Find(static detail => !detail.isShown)!);
    }

    private void ShowProgress(float percent, float possible)
    {
        detailsProgress.SetPossibleProgress(possible);
        MoveBar(percent);
    }

    /// <summary>The new value is kept before the bar moves, so that it never moves twice.</summary>
    private void MoveBar(float percent)
    {
        BarPercent.Value = percent;
        detailsProgress.SetProgressAnimated(percent);
    }

    private void ShowButton(AbstractBuildManager.DetailItem target)
    {
        foreach (var card in details)
            card.frame.SetActive(card.SourceDetail == target);
        buyButton.GameObject.SetActive(!target.isCollected);
        installButton.GameObject.SetActive(target.isCollected);
        if (target.isCollected)
        {
            installButton.SetButtonState(true);
            return;
        }
        buyButton.SetCost(target.data.detailsCount);
        buyButton.SetButtonState(target.canBuy);
    }

    private void ShowFinished()
    {
        buyButton.GameObject.SetActive(false);
        installButton.GameObject.SetActive(false);
        TaskDisplayManager.Instance.OrNone()?.SetTaskCompleted(Task);
        _ending ??= StartRoutine(End());
    }

    /// <summary>The player has worked for hours for the film that follows the last part, so nothing comes before it.</summary>
    private IEnumerator<Wait> End()
    {
        const float calm = 0.3f;
        for (var quiet = 0f; quiet < calm; quiet = AbstractCutsceneController.isCutsceneNow ? 0 : quiet + Time.RealDelta)
            yield return Wait.Frame;
        OnFinished();
    }
}
