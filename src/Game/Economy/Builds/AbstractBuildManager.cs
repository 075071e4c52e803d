namespace Korvath;

/// <summary>Something that the player builds part by part: a part is bought, then installed, and never lost again.</summary>
public abstract class AbstractBuildManager : Component
{
    /// <summary>In the order of building. A part's place is its id, by which the save keeps it.</summary>
    public List<DetailItem> detailsList = [];

    /// <summary>What is to be bought next.</summary>
    public DetailItem? nextDetail => detailsList.Find(static detail => !detail.isCollected);

    /// <summary>The player can buy or install something.</summary>
    public bool HasWork => nextDetail is { canBuy: true } || detailsList.Exists(static detail => detail is { isCollected: true, isShown: false });

    /// <summary>The one of its kind that the scene keeps.</summary>
    protected abstract AbstractBuildManager? First { get; }

    protected abstract IProgressBuild Saved { get; }

    /// <summary>Whoever shows how its parts are installed.</summary>
    protected abstract AbstractUpgradeCutsceneController? Films { get; }

    public bool IsDetailCollected(int id) => Saved.IsBuildDetailCollected(id);

    public int GetCollectedDetailsCount(int id) => Saved.GetCollectedBuildDetailsCount(id);

    public bool IsDetailShown(int id) => Saved.IsBuildDetailShown(id);

    /// <summary>Every part is bought and installed.</summary>
    public bool IsBuildFinished() => detailsList.TrueForAll(static detail => detail is { isCollected: true, isShown: true });

    /// <summary>Gives the next part to the player, who has paid for it.</summary>
    public void UnlockNextPart()
    {
        if (nextDetail is not { } detail)
            return;
        Saved.SetBuildDetailCollected(detail.data.detailId);
        detail.isCollected = true;
    }

    /// <summary>A lesson costs nothing: the player gets what he lacks for the next part.</summary>
    public void GrantNextPart()
    {
        if (nextDetail is { canBuy: false } detail)
            PlayerDataManager.Data.Details = detail.data.detailsCount;
    }

    /// <summary>Installs every part that the player has, and shows one after another.</summary>
    public void ShowPart()
    {
        var parts = detailsList.FindAll(static detail => detail is { isCollected: true, isShown: false });
        foreach (var detail in parts)
            Saved.SetBuildDetailShown(detail.data.detailId);
        StartRoutine(ShowOneByOne(parts));
    }

    /// <summary>Takes the states of all parts from the save.</summary>
    public void InitDetailsData()
    {
        foreach (var detail in detailsList)
        {
            detail.isCollected = IsDetailCollected(detail.data.detailId);
            detail.isShown = IsDetailShown(detail.data.detailId);
        }
    }

    /// <summary>What is installed stands in the hub, the rest doesn't.</summary>
    public void UpdateView()
    {
        foreach (var detail in detailsList)
            FindObject(detail.data.detailId).OrNone()?.SetActive(detail.isShown);
    }

    protected abstract GameObject? FindObject(int id);

    protected DetailItem? Find(int id) => detailsList.Find(detail => detail.data.detailId == id);

    protected override void OnCreated()
    {
        if (First == this)
            return;
        Log.Error($"The {this} is not alone", this);
        Destroy(GameObject);
    }

    protected override void OnStarted() => StartRoutine(InitWhenLoaded());

    /// <summary>Brings records of older versions in line with the tutorials that the player has done.</summary>
    protected abstract void AdjustToTutorials();

    private IEnumerator<Wait> InitWhenLoaded()
    {
        while (!PlayerDataManager.IsInitialize)
            yield return Wait.Frame;
        AdjustToTutorials();
        InitDetailsData();
        UpdateView();
    }

    /// <summary>A part isn't seen before its film. The whole counts as finished only with the last of them.</summary>
    private IEnumerator<Wait> ShowOneByOne(List<DetailItem> parts)
    {
        foreach (var detail in parts)
        {
            detail.isShown = true;
            Films.OrNone()?.ShowCutscene(detail.data.detailId);
            while (AbstractCutsceneController.isCutsceneNow)
                yield return Wait.Frame;
        }
        UpdateView();
    }

    public class DetailItem
    {
        public AbstractDetailData data;

        /// <summary>The player has bought it.</summary>
        [RunTime] public bool isCollected;

        /// <summary>It is installed.</summary>
        [RunTime] public bool isShown;

        public bool canBuy => data.detailsCount > 0 && PlayerDataManager.Data.Details >= data.detailsCount;
    }
}
