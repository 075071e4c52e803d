using Benchmarks.Fights;
using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>What he does at home: he goes wherever a question mark calls him, takes what is free, builds, and spends what he has.</summary>
internal sealed class Errands(FightWorld world, Diary diary)
{
    private const int MostPresses = 40;

    /// <summary>Between two further turns of the gift machine lies a pause.</summary>
    private const int PressesForGifts = 150;

    private const int GrenadeSlot = 7;

    /// <summary>In seconds.</summary>
    private const int LongestFilm = 20;

    private readonly Pastimes _pastimes = new(world, diary);

    private static TutorialSave Known => PlayerDataManager.Data.Tutorial;

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    public void Go()
    {
        diary.Spend("question marks", AnswerQuestionMarks);
        if (Known.LuckyWheelTutorialZoneTriggered && LuckyWheelOffer.IsAnySpinLeft)
            diary.Spend("gift machine", () => TakeAll(LuckyWheelTrigger.Instance!.OpenWindow, static () => LuckyWheelWindow.Instance is { claimButton.GameObject.IsActive: false, closeButton.Interactable: true } && !LuckyWheelOffer.IsAnySpinLeft, PressesForGifts));
        if (Known.BattlePassTutorialCompleted)
            diary.Spend("pass", () => TakeAll(static () => UIManager.BattlePassMainWindow(""), static () => UIManager.Topmost is BattlePassMainWindow { claimButton.GameObject.IsActive: false }));
        _pastimes.Go();
        diary.Spend("shopping", Spend);
        ThrowGrenades();
    }

    /// <summary>Takes his grenades away. A player would have thrown them before he is home again, and would need others; the pilot can't throw.</summary>
    private static void ThrowGrenades()
    {
        if (Inventory.Instance!.GetItemByShortcutID(GrenadeSlot).OrNone() is AbstractWeapon grenades)
            (grenades.currentAmmoInMag, grenades.currentAmmoInPack) = (0, 0);
    }

    private void Spend()
    {
        if (Known.CarTutorialCompleted)
            Build(CarBuildManager.Instance!, UIManager.CarDetailsWindow);
        if (Known.CannonTutorialCompleted && CarBuildManager.Instance!.IsBuildFinished())
            Build(CannonBuildManager.Instance!, UIManager.CannonDetailsWindow);
        if (RoguelikeModeWindow.CanShowPerksButton)
            BuyPerks();
        Shopping.Go(world);
        world.ComeHome();
    }

    /// <summary>He says yes to whatever the hall of runs offers, until he is on his way.</summary>
    public void EnterRun()
    {
        Hud.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
        for (var press = 0; !RoguelikeManager.IsRoguelikeNow; press++)
        {
            if (press > MostPresses)
                throw new TimeoutException("The hall of runs never let him go.");
            if (Newcomer.IsLed)
                world.Learn(); // contests are explained here
            else
                world.Press(AnswerHall(), pause: 0.7f);
        }
    }

    /// <summary>Yes to all but a race that only shows how it stands. Where the hall opened at some news, runs start from the first tab.</summary>
    private static Key AnswerHall() => UIManager.Topmost switch
    {
        RaceRoguelikeWindow { okButton.GameObject.IsActive: false } => Key.Escape,
        RoguelikeModeWindow { CurrentMenu: not StartRoguelikeMenu } => Key.Q,
        _ => Key.Enter,
    };

    /// <summary>Goes to a place that opens by itself, after the film that explains it to who is there for the first time.</summary>
    public void Visit(AbstractZoneTrigger place)
    {
        Stand(place);
        for (var second = 0; UIManager.Topmost is null; second++)
        {
            if (second > LongestFilm)
                throw new TimeoutException($"{place.GetType().Name} never opened.");
            world.Wait(1);
        }
        world.Wait(1);
    }

    /// <summary>He looks into it: who only passes by isn't stopped.</summary>
    private static void Stand(AbstractZoneTrigger place) =>
        FP_Controller.Instance!.Transform.Place(place.Transform.Position with { Y = 1.1f }, place.Transform.Rotation);

    /// <summary>His map knows no doors, so he is set down where the question mark stands.</summary>
    private void AnswerQuestionMarks()
    {
        for (var calls = 0; calls < 3 && AbstractTutorialZone.all.Find(static zone => zone.IsFxVisible) is { } zone; calls++)
        {
            var place = AbstractZoneTrigger.all.MinBy(trigger => Vector3.Distance(trigger.Transform.Position, zone.Transform.Position))!;
            Stand(place);
            world.Wait(2);
            world.ComeHome();
            FP_Controller.Instance!.Transform.Position = GameplayManager.Instance!.currentPosition!.Position;
            world.ComeHome();
            if (zone.IsFxVisible)
            {
                diary.Note($"{zone.GetType().Name} doesn't answer", speaks: false);
                return;
            }
        }
    }

    private void TakeAll(Action open, Func<bool> isDone, int mostPresses = MostPresses)
    {
        open();
        world.Wait(1);
        for (var press = 0; press < mostPresses && !isDone(); press++)
            world.Press(Key.Enter, pause: 0.6f);
        world.ComeHome();
    }

    private void Build(AbstractBuildManager build, Func<AbstractDialog?> open)
    {
        if (!build.HasWork || open() is not AbstractDetailsWindow window)
            return;
        for (var press = 0; press < MostPresses && build.HasWork && window.Exists(); press++)
        {
            world.Wait(1.2f);
            window.Action?.Click();
        }
        UIManager.CloseWindow(window.windowTag);
        world.ComeHome();
    }

    private void BuyPerks()
    {
        var saved = PlayerDataManager.Data.RoguelikeData;
        var steps = RoguelikeManager.BonusData.pumping.Select(static group => (Group: group, Step: group.pumpings.Find(static step => !step.IsMaxUpgrade))).Where(static next => next.Step is not null).ToList();
        if (!steps.Exists(next => next.Step!.price <= saved.RCoin))
            return;
        Hud.OpenRoguelikeModeWindow(RoguelikeModeWindow.PumpingTab);
        world.Wait(1);
        if (GameObject.FindFirst<PumpingViewItem>() is { } view) // else a contest has news, and the perks wait
            foreach (var (group, step) in steps.OrderBy(static next => next.Step!.price))
            {
                view.Init(group, step);
                view.Buy();
                world.Wait(0.1f);
            }
        world.ComeHome();
    }
}
