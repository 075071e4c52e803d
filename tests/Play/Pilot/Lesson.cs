using System.Numerics;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>How something introduces itself: its occasion, and what the player sees then, one after another.
/// Each is the key of a text, the id of an element that is pointed at, or the name of a place that he is led to.</summary>
public sealed record Lesson(string Name, string Seen, Func<IEnumerator<Wait>> Begin, Func<TutorialSave, bool> IsDone)
{
    public static readonly Lesson[] All =
    [
        new("car", "CAR_TUTORIAL_1 TimeMachine CarDetailBuyButton CarDetailInstallButton", ComeHomeFromFirstLevel, static done => done.CarTutorialCompleted),
        new("cannon", "CANNON_TUTORIAL_1 HangarCommandPost CannonDetailBuyButton CannonDetailInstallButton CANNON_TUTORIAL_6", OpenHall, static done => done.CannonTutorialCompleted),
        new("portal", "PORTAL_TUTORIAL_1 DeadSaveButton PORTAL_TUTORIAL_2", DieRich, static done => done.PortalsTutorialCompleted),
    ];

    private static SaveData Record => PlayerDataManager.Data;

    /// <summary>The player sees this now.</summary>
    public static bool IsShown(string name) =>
        TutorialWindow.Instance is { } hint && (hint.messageText.Content == Localization.Instance.GetTextByKey(name) || CanvasObject.GetRectTransform(name) is { } element && TutorialWindow.IsPointingAt(element))
        || TutorialObject.GetObjectTransform(name) is { } place && OffScreenIndicator.Instance?.Targets.Contains(place) == true;

    public override string ToString() => Name;

    private static IEnumerator<Wait> ComeHomeFromFirstLevel()
    {
        Record.Tutorial.CarTutorialCompleted = false;
        GameGUIManager.Instance!.ShowWindows();
        yield break;
    }

    private static IEnumerator<Wait> OpenHall()
    {
        Record.Details = CannonBuildManager.Instance!.GetDetail(CannonDetailType.Base)!.data.detailsCount;
        Stand(HangarDoorTrigger.Instance!.Transform.Position);
        yield break;
    }

    private static IEnumerator<Wait> DieRich()
    {
        (Record.Tutorial.PortalsTutorialCompleted, Record.Portals) = (false, 0);
        LocationLoadManager.Instance!.LoadLevel(showExitCutscene: false, 1, offsetTime: 2);
        yield return Wait.Until(static () => !LocationLoadManager.Instance!.IsBusy);
        yield return Wait.Seconds(1);
        GameplayManager.Instance!.AddBattleMoney(100);
        PlayerHealthController.Instance!.SetHealth(0);
    }

    private static void Stand(Vector3 place) => FP_Controller.Instance!.Transform.Position = place with { Y = 1.1f };
}
