namespace Korvath;

/// <summary>The cannon, for what comes after the last level.</summary>
public class CannonBuildManager : AbstractBuildManager
{
    public static CannonBuildManager? Instance => SceneInstance<CannonBuildManager>.Get();

    protected override AbstractBuildManager? First => Instance;

    protected override IProgressBuild Saved => PlayerDataManager.Data.ProgressGun;

    protected override AbstractUpgradeCutsceneController? Films => CannonUpgradeCutsceneController.Instance;

    public bool IsDetailInstalled(CannonDetailType detailType) => GetDetail(detailType) is { isShown: true };

    public string GetIconSpriteName(CannonDetailType detailType) => GetDetail(detailType)?.data.iconSpriteName ?? "";

    public DetailItem? GetDetail(CannonDetailType detailType) => Find((int)detailType);

    public bool HasEnoughDetailsForTutorial() => GetDetail(CannonDetailType.Base) is { canBuy: true };

    protected override GameObject? FindObject(int id) => CannonDetailsContainer.Instance.OrNone()?.GetDetailObject((CannonDetailType)id);

    protected override void AdjustToTutorials()
    {
        var save = PlayerDataManager.Data;
        if (save.Tutorial.CannonTutorialCompleted)
            save.ProgressGun.Add(new GunSave((int)CannonDetailType.Base, GetDetail(CannonDetailType.Base)?.data.detailsCount ?? 0, collected: true, shown: true));
        if (IsDetailCollected((int)CannonDetailType.Base))
            save.Tutorial.CannonTutorialCompleted = true;
    }
}
