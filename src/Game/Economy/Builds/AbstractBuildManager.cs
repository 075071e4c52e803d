namespace Korvath;

/// <summary>Something that the player builds part by part: a part is bought, then installed, and never lost again.</summary>
public abstract class AbstractBuildManager : Component
{
    /// <summary>In the order of building. A part's place is its id, by which the save keeps it.</summary>
    public List<DetailItem> detailsList = [];

    public abstract bool IsDetailCollected(int id);

    public abstract int GetCollectedDetailsCount(int id);

    public abstract bool IsDetailShown(int id);

    /// <summary>Every part is bought and installed.</summary>
    public bool IsBuildFinished() => detailsList.TrueForAll(static detail => detail is { isCollected: true, isShown: true });

    /// <summary>Takes the states of all parts from the save.</summary>
    public void InitDetailsData()
    {
        foreach (var detail in detailsList)
        {
            detail.isCollected = IsDetailCollected(detail.data.detailId);
            detail.isShown = IsDetailShown(detail.data.detailId);
        }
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
    }

    public class DetailItem
    {
        public AbstractDetailData data;

        /// <summary>The player has bought it.</summary>
        [RunTime] public bool isCollected;

        /// <summary>It is installed.</summary>
        [RunTime] public bool isShown;

        public bool canBuy => PlayerDataManager.Data.Details >= data.detailsCount;
    }
}
