namespace Korvath;

/// <summary>The time machine. Some levels open only when one of its parts is installed.</summary>
public class CarBuildManager : AbstractBuildManager
{
    private const int StageWithBody = 11;

    public static CarBuildManager? Instance => SceneInstance<CarBuildManager>.Get();

    protected override AbstractBuildManager? First => Instance;

    protected override IProgressBuild Saved => PlayerDataManager.Data.ProgressCar;

    protected override AbstractUpgradeCutsceneController? Films => CarUpgradeCutsceneController.Instance;

    public bool IsDetailInstalled(CarDetailType detailType) => Find((int)detailType) is { isShown: true };

    public string GetIconSpriteName(CarDetailType detailType) => Find((int)detailType)?.data.iconSpriteName ?? "";

    /// <summary>The price of a part in gears.</summary>
    public int GetNeedDetails(CarDetailType detailType) => Find((int)detailType)?.data.detailsCount ?? 0;

    protected override GameObject? FindObject(int id) => CarDetailsContainer.Instance.OrNone()?.GetDetail((CarDetailType)id);

    protected override void AdjustToTutorials()
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial.MainTutorialCompleted || save.Tutorial.MainTutorialStage >= StageWithBody)
            save.ProgressCar.Add(new CarSave((int)CarDetailType.Body, 1, collected: true, shown: true));
        if (IsDetailCollected((int)CarDetailType.Wheels))
            save.Tutorial.CarTutorialCompleted = true;
    }
}
