using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What one can do at home, and the ways that lead away.</summary>
internal sealed class HubActs(Evening evening, Pranks pranks, Random chance, Findings findings) : Acts(evening, pranks, chance, findings)
{
    private static readonly Key[] Triggers = [Key.MouseLeft, Key.MouseLeft, Key.MouseLeft, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Digit7];

    protected override IReadOnlyList<Action> All =>
    [
        VisitPlace, VisitPlace, VisitPlace, Shop, Shop, EnterLevel, EnterLevel, EnterRun, EnterRun, EnterLevelOfTheDay, Practise, ChangeAccount, MoveClock, SwitchNetwork, Riot, Riot,
    ];

    private void VisitPlace()
    {
        var places = FindHere<AbstractZoneTrigger>();
        if (places.Count == 0)
            return;
        var place = Choose(places);
        Note($"goes to {place.GetType().Name}");
        Stand(place.Transform.Position);
        Evening.Pass(1 + Chance.Next(3));
        Evening.Press(Key.E, 1);
        Riot();
    }

    /// <summary>Buys what he can pay and takes it in hand.</summary>
    private void Shop()
    {
        if (!Evening.IsFree || (Chance.Next(3) > 0 ? UIManager.WeaponShopWindow() : UIManager.WorkshopWindow()) is not AbstractShopWindow window)
            return;
        Note($"shops in {window.windowTag}");
        for (var times = Chance.Next(1, 6); times > 0 && window.Exists(); times--)
        {
            Evening.Pass(0.3f);
            if (window.currentItems.Count == 0)
                break;
            window.scrollRectSnap.GoToElement(Chance.Next(window.currentItems.Count), forced: true);
            Evening.Pass(0.3f);
            Evening.Press(Key.Enter);
            if (Chance.Next(3) == 0)
                Riot();
        }
        Evening.Press(Key.Escape);
    }

    private void EnterLevel()
    {
        var group = (LocationGroupType)Chance.Next(3);
        if (!Evening.IsFree || LocationManager.Instance!.GetLocationGroupData(group)?.locationsList.FindAll(static level => level is { serialNumber: > 0, canLoadScene: true }) is not { Count: > 0 } levels)
            return;
        var level = Choose(levels);
        Note($"enters {level.name}");
        LocationManager.Instance.currentLocationGroupType = group;
        level.isOpened = true;
        PlayerDataManager.Save();
        LocationLoadManager.Instance!.LoadLevel(showExitCutscene: group == LocationGroupType.TimeShifting, level.serialNumber, offsetTime: 0);
        Arrive();
    }

    /// <summary>He says yes to whatever the hall of runs offers.</summary>
    private void EnterRun()
    {
        if (!Evening.IsFree || !RoguelikeManager.CanActivatePortal)
            return;
        Note(RoguelikeManager.ContinueGame ? "goes on with a run" : "enters a run");
        GameGUIManager.Instance!.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        for (var press = 0; press < 25 && !RoguelikeManager.IsRoguelikeNow; press++)
            Evening.Press(UIManager.Topmost switch
            {
                RaceRoguelikeWindow { okButton.GameObject.IsActive: false } => Key.Escape,
                RoguelikeModeWindow { CurrentMenu: not StartRoguelikeMenu } => Key.Q,
                _ => Key.Enter,
            }, 0.7f);
        Arrive();
    }

    private void EnterLevelOfTheDay()
    {
        if (!Evening.IsFree || !GameplayManager.IsDailyMissionUnlocked || DailyMissionManager.Instance!.dailies.Find(static daily => daily.IsOpen && !DailyMissionManager.Instance.IsDailyMissionPassed(daily.index)) is not { } next)
            return;
        Note("enters a level of the day");
        GameModeTrigger.Instance!.OpenWindow();
        Evening.Pass(1);
        GameModeWindow.Instance.OrNone()?.enterDailyButtons[next.index].button.Click();
        Evening.Pass(1);
        Arrive();
    }

    private void Practise()
    {
        if (!Evening.IsFree || ShootingGalleryTrigger.Instance.OrNone() is not { } range)
            return;
        Note("shoots at the range");
        Stand(range.Transform.Position);
        Evening.Pass(1);
        Evening.Press(Key.E, 1);
        for (var shot = Chance.Next(6); shot > 0; shot--)
            Evening.Press(Choose(Triggers), 0.3f);
        if (Chance.Next(2) == 0)
            Evening.Pass(30);
    }

    /// <summary>Signs in with one of two accounts, or out; sometimes he deletes all his progress.</summary>
    private void ChangeAccount()
    {
        if (!Evening.IsFree || UIManager.SettingsWindow() is not SettingsWindow settings)
            return;
        var isSignedIn = AuthorizationManager.IsAuthorizationOnServer;
        var resets = isSignedIn && Chance.Next(3) == 0;
        Note(resets ? "resets his progress" : isSignedIn ? "signs out" : "signs in");
        Evening.Pass(1);
        (resets ? settings.resetProgressButton : isSignedIn ? settings.exitAcountButton : settings.saveProgressButton.button).Click();
        Evening.Pass(1);
        if (UIManager.Topmost is AuthPanel panel)
            (Chance.Next(2) == 0 ? panel.googleButton : panel.facebookButton).Click();
        Evening.Pass(1);
        if (UIManager.Topmost is AccountWindow accounts && accounts.GetComponentsBelow<Button>() is { Count: > 0 } buttons)
            Choose(buttons).Click();
        else
            Evening.Press(Key.Enter);
        Evening.Pass(3);
        for (var answer = 0; answer < 3 && !Evening.IsFree; answer++)
            Evening.Press(Chance.Next(2) == 0 ? Key.Enter : Key.Escape, 1);
    }
}
