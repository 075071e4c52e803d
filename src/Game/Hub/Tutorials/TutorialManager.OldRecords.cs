using Korvath.Storage;

namespace Korvath;

// Brings the flags of older versions in line with the tutorials of this one, each once on a device.
public partial class TutorialManager
{
    private static PlayerLocalDataController _playerData => PlayerLocalDataController.Instance;

    public void CheckTutorialStateForOldPlayers()
    {
        Once(_playerData.IsMainTutorialStateChecked, RepeatMainTutorial);
        Once(_playerData.IsMainTutorialPart2StateChecked, AdjustSecondPart);
        Once(_playerData.IsSecretTutorialStateChecked, static () => Saved.WeaponSkinTutorialCompleted = Saved.SecretTutorialCompleted);
        PlayerDataManager.Save();
    }

    private static void Once(StoredBool isDone, Action repair)
    {
        if (isDone.Value)
            return;
        repair();
        isDone.Value = true;
    }

    /// <summary>Who can't pay the wheels yet plays the end of the main tutorial again, which leads him to the gears.</summary>
    private static void RepeatMainTutorial()
    {
        var wheels = CarBuildManager.Instance.OrNone()?.GetNeedDetails(CarDetailType.Wheels) ?? 0;
        if (!isMainTutorialCompleted || isCarTutorialCompleted || PlayerDataManager.Data.Details >= wheels)
            return;
        Saved.MainTutorialCompleted = false;
        Saved.MainTutorialStage = MainTutorial.Stage.SendToPortal;
    }

    private static void AdjustSecondPart()
    {
        if (isMainTutorialPart2Completed)
            Saved.LuckyWheelTutorialZoneTriggered = true;
        if (!isMainTutorialCompleted)
            Saved.MainTutorialPart2Completed = false;
        else if (isCarTutorialCompleted)
            Saved.MainTutorialPart2Completed = true;
    }
}
