using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What one can do at home, and the ways that lead away.</summary>
internal sealed class HubActs(Evening evening, Pranks pranks, Random chance, Findings findings) : Acts(evening, pranks, chance, findings)
{
    private static readonly Key[] Triggers = [Key.MouseLeft, Key.MouseLeft, Key.MouseLeft, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Digit7];

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    protected override IReadOnlyList<Action> All =>
    [
        VisitPlace, VisitPlace, VisitPlace, Shop, Shop, BuyPacks, EnterLevel, EnterLevel, EnterRun, EnterRun, WaitInHall, EnterLevelOfTheDay, Practise, ChangeAccount, MoveClock, SwitchNetwork, Riot, Riot, JumpAbout,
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

    /// <summary>Buys what he can pay and takes it in hand. No shop is in the hall of runs.</summary>
    private void Shop()
    {
        if (!Evening.IsFree)
            return;
        WayHome.GoToMiddle();
        Evening.Pass(0.3f);
        if (!Evening.IsFree || Hud.OpenWindow(Chance.Next(3) > 0 ? UIManager.WeaponShopWindow : UIManager.WorkshopWindow) is not AbstractShopWindow window)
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

    /// <summary>Buys one pack after another, often before the last one has come.</summary>
    private void BuyPacks()
    {
        if (!Evening.IsFree || Hud.OpenWindow(UIManager.BankWindow) is not { } bank)
            return;
        Note("buys packs");
        Evening.Pass(1);
        for (var times = Chance.Next(2, 8); times > 0 && bank.Exists(); times--)
        {
            Pranks.Press(static control => control.Name is "buyButton" or "buttonsList");
            if (Chance.Next(3) > 0)
                Evening.Press(Key.Enter, Chance.NextSingle());
        }
    }

    private void EnterLevel()
    {
        var group = (LocationGroupType)Chance.Next(3);
        if (!IsAskedToPlay() || LocationManager.Instance!.GetLocationGroupData(group)?.locationsList.FindAll(static level => level is { serialNumber: > 0, canLoadScene: true }) is not { Count: > 0 } levels)
            return;
        var level = Choose(levels);
        Note($"enters {level.name}");
        LocationManager.Instance.currentLocationGroupType = group;
        level.isOpened = true;
        PlayerDataManager.Save();
        LocationLoadManager.Instance!.LoadLevel(showExitCutscene: group == LocationGroupType.TimeShifting, level.serialNumber, offsetTime: 0);
        Arrive();
    }

    /// <summary>The map opens where PLAY is offered.</summary>
    private bool IsAskedToPlay()
    {
        if (!Evening.IsFree)
            return false;
        WayHome.GoToMiddle();
        return Evening.PassUntil(static () => PlayButtonView.Instance!.CanShowButton, seconds: 2);
    }

    /// <summary>Goes through the room of runs into their hall.</summary>
    private bool EnterHall()
    {
        if (!Evening.IsFree || !RoguelikeManager.CanActivatePortal || GameObject.FindFirst<RoguelikeTrigger>() is not { } ring)
            return false;
        Stand(RoguelikeZone.Instance!.Transform.Position);
        Evening.Pass(0.2f);
        Stand(ring.Transform.Position);
        return Evening.PassUntil(static () => RoguelikeModeWindow.Instance.Exists(), seconds: 2);
    }

    /// <summary>He says yes to whatever the hall of runs offers.</summary>
    private void EnterRun()
    {
        if (!EnterHall())
            return;
        Note(RoguelikeManager.ContinueGame ? "goes on with a run" : "enters a run");
        for (var press = 0; press < 25 && !RoguelikeManager.IsRoguelikeNow; press++)
            Evening.Press(UIManager.Topmost switch
            {
                RaceRoguelikeWindow { okButton.GameObject.IsActive: false } => Key.Escape,
                RoguelikeModeWindow { CurrentMenu: not StartRoguelikeMenu } => Key.Q,
                _ => Key.Enter,
            }, 0.7f);
        Arrive();
    }

    /// <summary>Races and tournaments end while he looks on.</summary>
    private void WaitInHall()
    {
        if (!EnterHall())
            return;
        Note("waits in the hall of runs");
        for (var times = Chance.Next(1, 4); times > 0; times--)
        {
            Evening.Pass(2 * Chance.NextSingle());
            MoveClock();
        }
        Answer(4, _ => Chance.Next(4) == 0 ? Key.Escape : Key.Enter);
    }

    private void EnterLevelOfTheDay()
    {
        if (!IsAskedToPlay() || !GameplayManager.IsDailyMissionUnlocked || DailyMissionManager.Instance!.dailies.Find(static daily => daily.IsOpen && !DailyMissionManager.Instance.IsDailyMissionPassed(daily.index)) is not { } next)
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
}
