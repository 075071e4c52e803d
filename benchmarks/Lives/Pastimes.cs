using System.Numerics;
using Benchmarks.Fights;
using Engine.Content;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Lives;

/// <summary>What the hub pays besides fights: packs of the bank that cost nothing, films, and targets at the range.</summary>
internal sealed class Pastimes(FightWorld world, Diary diary)
{
    private const int MostPresses = 60;

    /// <summary>Each so many times that he is at home he shoots at targets.</summary>
    private const int BetweenPractices = 10;

    /// <summary>Metres above the ground, where a target is widest.</summary>
    private const float Chest = 1.2f;

    private int _visits;

    public void Go()
    {
        if (PlayerDataManager.Data.Tutorial.BankTutorialZoneTriggered && Resources.Asset<InAppMoneyData>("Money_Free")!.SecondsLeft < 1)
            diary.Spend("free packs", TakeFreePacks);
        foreach (var offer in AbstractOffer.all.OfType<AbstractAdOffer>().Where(IsOpen).ToList())
            diary.Spend("films", () => Watch(offer));
        if (PlayerDataManager.Data.Tutorial.ShootingGalleryTutorialZoneTriggered && _visits++ % BetweenPractices == 1)
            diary.Spend("range", Practise);
    }

    private void Practise()
    {
        var (place, range, player) = (ShootingGalleryTrigger.Instance!, ShootingGalleryManager.Instance!, FP_Controller.Instance!.Transform);
        player.Position = place.Transform.Position with { Y = 1.1f };
        world.Wait(1);
        place.BeginShootingPractice();
        world.Wait();
        for (var end = Diary.Now + 1; range.useUnlimitedAmmo && Diary.Now < end;)
        {
            world.Pilot.Goal = player.Position;
            world.Pilot.Target = GameObject.FindAll<ShootingGalleryTarget>().OfType<ShootingGalleryTarget>().Where(static target => target.active && target.col.Enabled)
                .MinBy(target => Vector3.Distance(target.Transform.Position, player.Position))?.Transform.Position + Vector3.UnitY * Chest;
            world.Frame();
        }
        (world.Pilot.Goal, world.Pilot.Target) = (null, null);
        world.Pilot.Rest();
        player.Position = GameplayManager.Instance!.currentPosition!.Position;
        world.ComeHome();
    }

    private static bool IsOpen(AbstractAdOffer offer) => offer.IsOfferActive() && !offer.IsEverythingClaimed;

    private void Watch(AbstractAdOffer offer)
    {
        diary.AsksForOffers = true;
        offer.OpenWindow();
        for (var press = 0; press < MostPresses && IsOpen(offer); press++)
            world.Press(Key.Enter, pause: 1);
        diary.Note("a film that pays", speaks: false);
        world.ComeHome();
        diary.AsksForOffers = false;
    }

    private void TakeFreePacks()
    {
        if (UIManager.BankWindow() is not BankWindow bank)
            return;
        world.Wait(0.5f);
        foreach (var category in (ReadOnlySpan<BankItemCategory>)[BankItemCategory.Money, BankItemCategory.Supplies])
        {
            bank.OnCategorySelected(category, forceScrollMove: true);
            world.Press(Key.Enter);
        }
        world.ComeHome();
    }
}
