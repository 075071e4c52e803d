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
        var practice = new Practice(world, Chest);
        practice.Shoot();
        practice.Leave();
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
