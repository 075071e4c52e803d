using System.Globalization;

namespace Korvath;

/// <summary>The card of a level: what it is like, how far the player is in it, and what would open it.</summary>
public partial class LevelMapViewItem : AbstractMapViewItem
{
    private const int LevelsPerRewardGrade = 3;
    private const int HighestRewardGrade = 5;

    public Text levelNameText;
    public Text levelNumberText;
    public Image levelPreviewImage;

    /// <summary>The preview has no colours before the level is open.</summary>
    public SpriteGrayScale greyScaleScript;

    public DangerItem dangerItem = new();
    public RarityLevelItem rewardSize = new();

    /// <summary>How many gears a visit brings now. Who plays on where he has won finds fewer.</summary>
    public RarityLevelItem detailsRarity = new();

    public Text infoText;

    /// <summary>Fills with the waves that are won.</summary>
    public Image infoFill;

    /// <summary>The part of the time machine that opens the level.</summary>
    public Image detailIcon;

    private static Locations Saved => PlayerDataManager.Data.Locations;

    private LocationGroupType Group => LocationManager.Instance.OrNone()?.currentLocationGroupType ?? LocationGroupType.Classic;
    private bool IsUnlockPlayed => Saved.IsLevelUnlockAnimationPlayed(Group, locationContainer.serialNumber);
    private bool IsCompletePlayed => Saved.IsLevelCompleteAnimationPlayed(Group, locationContainer.serialNumber);

    /// <summary>The player has seen it open.</summary>
    private bool IsShownOpen => IsUnlockPlayed && locationContainer.IsLevelOpened();

    private bool IsShownPassed => locationContainer.IsCurrentLevelPassed() && IsCompletePlayed;

    public override void Init(LocationDataContainer locationContainer)
    {
        this.locationContainer = locationContainer;
        levelNameText.Content = GetName(locationContainer);
        levelNumberText.Content = locationContainer.serialNumber.ToString(CultureInfo.InvariantCulture);
        ShowPreview();
        ShowColours(); // not first in the next frame: the whole row flashed grey when the map opened or turned its page
        ShowDanger();
        rewardSize.SetView(GetRewardGrade(GetOrdinaryNumber()));
        detailsRarity.SetView(LootManager.Instance.OrNone()?.GetDetailDropRarity(locationContainer.serialNumber)?.dropRarityIndex ?? 0);
        UpdateView();
    }

    public override void UpdateView()
    {
        SetLevelStateView();
        SetLockView();
    }

    /// <summary>Every third level pays better, up to the thirteenth.</summary>
    public static int GetRewardGrade(int serialNumber) =>
        Math.Clamp((serialNumber + LevelsPerRewardGrade - 1) / LevelsPerRewardGrade, 0, HighestRewardGrade);

    /// <summary>By night and in other ages the numbers begin anew, and one earns as much as in the ordinary level of that power.</summary>
    private int GetOrdinaryNumber()
    {
        if (Group == LocationGroupType.Classic)
            return locationContainer.serialNumber;
        var ordinary = LocationManager.Instance.OrNone()?.GetLocationGroupData(LocationGroupType.Classic)?.locationsList ?? [];
        return ordinary.Count(level => level.serialNumber > 0 && GetPower(level) <= GetPower(locationContainer));
    }

    private static float GetPower(LocationDataContainer level) =>
        ((AbstractLocationData?)level.storyModeLocationData ?? level.freeModeLocationData)?.power ?? 0;

    protected override void OnUpdate()
    {
        ShowArrival();
        ShowColours();
    }

    private void ShowColours() => greyScaleScript.Enabled = !IsUnlockPlayed;

    private void ShowDanger()
    {
        if (GameplayManager.Instance.OrNone() is not { } game)
            return;
        dangerItem.SetView(DangerItem.GetLevel(game.GetPlayerPower(), GetPower(locationContainer), GameplayManager.gameSettings.complexityLocation));
    }

    private void SetLevelStateView()
    {
        ShowMissingPart();
        infoFill.FillAmount = 0;
        if (!IsShownOpen)
            infoText.Content = GetLockReason();
        else if (locationContainer.hasStoryMode && !IsShownPassed)
            ShowStoryProgress();
        else
            infoText.Content = Localization.Capitals(MultiLanguages.FREE_PLAY);
    }

    private void ShowStoryProgress()
    {
        var won = Math.Max(0, locationContainer.GetPassedStoryWavesCount(locationContainer) - 1);
        var all = locationContainer.storyModeLocationData?.zombieWaves.Count ?? 0;
        infoText.Content = $"{won}/{all} {MultiLanguages.WAVES}";
        infoFill.FillAmount = won / (float)Math.Max(1, all);
    }

    private string GetLockReason() => locationContainer.unlockType switch
    {
        LocationUnlockType.CompleteTimeMachine => MultiLanguages.BUILD_TIME_MACHINE_TASK,
        LocationUnlockType.InstallCarDetail => MultiLanguages.NEED_INSTALL_DETAIL,
        LocationUnlockType.InstallCarDetailAndPlayPreviousLocation when !locationContainer.IsTargetCarDetailInstalled() => MultiLanguages.NEED_INSTALL_DETAIL,
        _ => $"{MultiLanguages.COMPLETE_LEVEL} {Localization.Quoted(GetPreviousLevelName())}",
    };

    private string GetPreviousLevelName() =>
        GetName(LocationManager.Instance.OrNone()?.GetLocationContainer(Group, locationContainer.serialNumber - 1));

    private static string GetName(LocationDataContainer? level) => Localization.Instance.GetTextByKey(level?.localizationKey) ?? "";

    /// <summary>The part that would open the level; on an open one it would look like a prize.</summary>
    private void ShowMissingPart()
    {
        var isShown = !IsShownOpen && locationContainer.unlockType == LocationUnlockType.InstallCarDetail;
        detailIcon.GameObject.SetActive(isShown);
        if (isShown && CarBuildManager.Instance.OrNone() is { } car)
            detailIcon.SpriteName = car.GetIconSpriteName(locationContainer.carDetailType);
    }
}
