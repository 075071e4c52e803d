using System.Numerics;
using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>How something introduces itself: its occasion, and what the player sees then, one after another.
/// Each is the key of a text, the id of an element that is pointed at, the name of a place that he is led to, or a film.</summary>
public sealed record Lesson(string Name, string Seen, Func<IEnumerator<Wait>> Begin, Func<TutorialSave, bool> IsDone)
{
    public static readonly Lesson[] All =
    [
        new("car", "CAR_TUTORIAL_1 TimeMachine CarDetailBuyButton CarDetailInstallButton", ComeHomeFromFirstLevel, static done => done.CarTutorialCompleted),
        new("cannon", "CANNON_TUTORIAL_1 HangarCommandPost CannonDetailBuyButton CannonDetailInstallButton CANNON_TUTORIAL_6", OpenHall, static done => done.CannonTutorialCompleted),
        new("portal", "PORTAL_TUTORIAL_1 DeadSaveButton PORTAL_TUTORIAL_2", DieRich, static done => done.PortalsTutorialCompleted),
        new("secret", "SecretButton SECRET_TUTORIAL_4 SECRET_TUTORIAL_5", SeeBook, static done => done.SecretTutorialCompleted),
        new("skin", "ShopButton ShopSkinsButton SelectSkinButton CloseSkinShopButton CloseShopButton", CompleteSkin, static done => done.WeaponSkinTutorialCompleted),
        new("pass", "BattlePassMain_ClaimButton BattlePassReward_ClaimButton", WinFirstFight, static done => done.BattlePassTutorialCompleted),
        new("ring", "RoguelikePortal ROGUELIKE_TUTORIAL_PART1_2", FindTicket, static done => done.RoguelikeTutorialPart1Completed),
        new("run", "Tutorial_Roguelike_LocationIntro Tutorial_Roguelike_Portal_Next Tutorial_Roguelike_Portal_Return", WinFirstPlace, static done => done.RoguelikeTutorialLocationIntroCompleted && done.RoguelikeTutorialPortalsCompleted),
        new("found", "ROGUELIKE_TUTORIAL_WEAPON_1 ROGUELIKE_TUTORIAL_WEAPON_2", FindWeapon, static done => done.RoguelikeWeaponTutorialCompleted),
        new("camp", "Tutorial_Roguelike_MinibaseIntro ROGUELIKE_TUTORIAL_MINIBASE_1 RoguelikeWeaponShop ShopButton ROGUELIKE_TUTORIAL_MINIBASE_3 ShuffleButton UpgradeButton RedeemButton",
            ReachCamp, static done => done.RoguelikeMinibaseTutorialCompleted),
        new("perks", "ROGUELIKE_TUTORIAL_PERKS_1 RoguelikePerksShop ShopButton PumpingButton BuyButton", ComeHomeFromFirstRun, static done => done.RoguelikePerksTutorialCompleted),
        new("tournament", "ROGUELIKE_TUTORIAL_TOURNAMENTS_2", BeInvited, static done => done.RoguelikeTournamentsTutorialPart1Completed),
        new("places", "ROGUELIKE_TUTORIAL_TOURNAMENTS_3", TakePart, static done => done.RoguelikeTournamentsTutorialPart2Completed),
        new("race", "ROGUELIKE_TUTORIAL_RACES_1", SeeRace, static done => done.RoguelikeRacesTutorialPart1Completed && done.RoguelikeRacesTutorialCompleted),
    ];

    private static SaveData Record => PlayerDataManager.Data;

    /// <summary>The player sees this now.</summary>
    public static bool IsShown(string name) =>
        AbstractCutsceneController.isCutsceneNow && CinematicCutscenePlayer.Instance?.currentCutsceneType.ToString() == name
        || TutorialWindow.Instance is { } hint && (Localization.Instance.GetTextByKey(name) is { } text && (hint.messageText.Content.StartsWith(text, StringComparison.Ordinal) || hint.uiTutorialWindowController.text.Content == text) || CanvasObject.GetRectTransform(name) is { } element && TutorialWindow.IsPointingAt(element))
        || TutorialObject.GetObjectTransform(name) is { } place && (PathIndicator.LeadsTo(place.Position) || OffScreenIndicator.Instance?.Targets.Contains(place) == true);

    public override string ToString() => Name;

    private static IEnumerator<Wait> ComeHomeFromFirstLevel()
    {
        Record.Tutorial.CarTutorialCompleted = false;
        HubWelcome.Instance!.ShowWindows();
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

    private static IEnumerator<Wait> SeeBook()
    {
        Record.Tutorial.SecretTutorialCompleted = false;
        yield return Wait.Seconds(1);
        Stand(SecretZoneTrigger.Instance!.Transform.Position + Vector3.UnitX * 0.8f);
    }

    private static IEnumerator<Wait> CompleteSkin()
    {
        const int Pistol = 7;
        Record.Tutorial.WeaponSkinTutorialCompleted = false;
        SkinManager.Instance!.AddCollectDetailByItemID(Pistol, 1, SkinManager.Instance.GetDetailCountToCompleteSkinByItemID(Pistol, 1));
        yield return Wait.Seconds(1);
        Stand(WeaponShopTrigger.Instance!.Transform.Position);
    }

    private static IEnumerator<Wait> WinFirstFight()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        yield return Wait.Seconds(1);
        Record.Tutorial.BattlePassTutorialCompleted = false;
        BattlePassManager.Instance!.AddExperience(100);
        yield return Wait.Until(static () => BattlePassResultWindow.Instance is { closeButton.Interactable: true });
        yield return Wait.Seconds(2);
        UIManager.PressBack();
    }

    private static IEnumerator<Wait> FindTicket()
    {
        Record.Tutorial.RoguelikeTutorialPart1Completed = false;
        Record.RoguelikeData.Tickets = 1;
        RoguelikeTutorialZone.Instance!.ResetTrigger();
        yield return Wait.Seconds(1);
        Stand(RoguelikeDoorTrigger.Instance!.Transform.Position);
    }

    private static IEnumerator<Wait> WinFirstPlace()
    {
        Record.Tutorial.RoguelikeTutorialLocationIntroCompleted = Record.Tutorial.RoguelikeTutorialPortalsCompleted = false;
        RoguelikeManager.StartMode(0);
        while (GameplayManager.Instance!.mission is not RoguelikeMission { IsWaveEnded: true })
        {
            yield return Wait.Seconds(1);
            SpawnManager.Instance!.KillAll();
        }
    }

    private static IEnumerator<Wait> FindWeapon()
    {
        Record.Tutorial.RoguelikeWeaponTutorialCompleted = false;
        var pistol = RoguelikeManager.MakeWeapon(Resources.Asset<WeaponItemData>("Service_Pistol")!, [], 0);
        UIManager.SelectionWeaponWindow(pistol, 1, pistol, 0);
        yield break;
    }

    private static IEnumerator<Wait> ReachCamp()
    {
        RoguelikeManager.StartMode(0);
        Record.Tutorial.RoguelikeMinibaseTutorialCompleted = false;
        yield return Wait.Until(static () => !LocationLoadManager.Instance!.IsBusy);
        while (GameplayManager.Instance!.mission is not RoguelikeBaseMission)
        {
            RoguelikeManager.GenerateNextMission();
            RoguelikeManager.NextLocation();
            yield return Wait.Until(static () => !LocationLoadManager.Instance!.IsBusy);
        }
    }

    private static IEnumerator<Wait> ComeHomeFromFirstRun()
    {
        Record.Tutorial.RoguelikePerksTutorialCompleted = false;
        Record.RoguelikeData.RCoin = 3;
        HubWelcome.Instance!.ShowWindows();
        yield return Wait.Until(static () => IsShown("RoguelikePerksShop"));
        yield return Wait.Seconds(0.5f);
        Stand(RoguelikeDoorTrigger.Instance!.Transform.Position); // his map knows no doors
    }

    private static IEnumerator<Wait> BeInvited()
    {
        yield return Wait.Until(static () => TournamentManager.IsActive);
        Record.Tutorial.RoguelikeTournamentsTutorialPart1Completed = Record.Tutorial.RoguelikeTournamentsTutorialPart2Completed = false;
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.Value = 9;
        Record.RoguelikeData.Tickets = 1; // nobody invites who can't run
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
    }

    private static IEnumerator<Wait> TakePart()
    {
        yield return Wait.Until(static () => TournamentManager.IsActive);
        TournamentManager.StartTournament();
        Record.Tutorial.RoguelikeTournamentsTutorialPart2Completed = false;
        PlayerLocalDataController.Instance.RoguelikeTutorialEnterCount.Value = 9;
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
    }

    private static IEnumerator<Wait> SeeRace()
    {
        Record.Tutorial.RoguelikeRacesTutorialPart1Completed = Record.Tutorial.RoguelikeRacesTutorialCompleted = false;
        UIManager.ConfirmationRaceWindow();
        yield break;
    }

    private static void Stand(Vector3 place) => FP_Controller.Instance!.Transform.Position = place with { Y = 1.1f };
}
