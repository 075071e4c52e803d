namespace Korvath;

/// <summary>The time machine. Some levels open only when one of its parts is installed.</summary>
public class CarBuildManager : AbstractBuildManager
{
    private const int StageWithBody = 11;

    public static CarBuildManager? Instance => SceneInstance<CarBuildManager>.Get();

    public override bool IsDetailCollected(int id) => PlayerDataManager.Data.ProgressCar.IsBuildDetailCollected(id);

    public override int GetCollectedDetailsCount(int id) => PlayerDataManager.Data.ProgressCar.GetCollectedBuildDetailsCount(id);

    public override bool IsDetailShown(int id) => PlayerDataManager.Data.ProgressCar.IsBuildDetailShown(id);

    public bool IsDetailInstalled(CarDetailType detailType) => Find(detailType) is { isShown: true };

    public string GetIconSpriteName(CarDetailType detailType) => Find(detailType)?.data.iconSpriteName ?? "";

    /// <summary>The price of a part in gears.</summary>
    public int GetNeedDetails(CarDetailType detailType) => Find(detailType)?.data.detailsCount ?? 0;

    protected override void OnCreated()
    {
        if (Instance == this)
            return;
        Log.Error($"The {this} is not alone", this);
        Destroy(GameObject);
    }

    protected override void AdjustToTutorials()
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial.MainTutorialCompleted || save.Tutorial.MainTutorialStage >= StageWithBody)
            save.ProgressCar.Add(new CarSave((int)CarDetailType.Body, 1, collected: true, shown: true));
        if (IsDetailCollected((int)CarDetailType.Wheels))
            save.Tutorial.CarTutorialCompleted = true;
    }

    private DetailItem? Find(CarDetailType detailType) => detailsList.Find(detail => detail.data.detailId == (int)detailType);
}
