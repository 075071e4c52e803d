using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Kills;

// What comes once: a gift for each film, what a run has brought, and the prizes of a level of the day.
internal static partial class Victim
{
    private const int BroughtHome = 300;
    private const int ValueOfRun = 1000;

    private static int Money => PlayerDataManager.Data.Money;

    /// <summary>A run that waits is worth its ticket.</summary>
    private static int Travels => Money + ValueOfRun * (PlayerDataManager.Data.RoguelikeData.Tickets + (RoguelikeManager.CanContinue ? 1 : 0));

    /// <summary>A gift whose film wasn't counted would come again, so both are compared.</summary>
    private static void Watch(string folder)
    {
        using var host = EnterHub(folder);
        var offer = MoneyOffer.Instance!;
        var gifts = Enumerable.Range(1, offer.offerData.GetMaxViewsCount()).Select(view => offer.offerData.GetReward(view)!.GetCount()).ToArray();
        var isWhole = (Money - new SaveData().Money - gifts.Take(offer.WatchedFilms).Sum()) % gifts.Sum() == 0;
        Tell(Finds, isWhole ? Money : -1);
        for (var worth = Money; ;)
        {
            if (offer.IsEverythingClaimed)
                offer.OnOfferCompleted();
            Tell(Tries, worth += gifts[offer.WatchedFilms]);
            offer.ClaimReward();
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);
            Pass(host, seconds: 0.1f);
        }
    }

    /// <summary>The player pays for one run after another and comes home from it: for each ticket he finds a little more than it was worth.</summary>
    private static void Travel(string folder)
    {
        using var host = EnterHub(folder);
        Tell(Finds, Travels);
        var (game, loader, saved) = (GameplayManager.Instance!, LocationLoadManager.Instance!, PlayerDataManager.Data);
        for (var worth = Travels; ;)
        {
            if (!RoguelikeManager.CanContinue && saved.RoguelikeData.Tickets == 0)
            {
                Tell(Tries, worth += ValueOfRun);
                saved.RoguelikeData.Tickets++;
            }
            if (!RoguelikeManager.CanContinue)
                saved.RoguelikeData.Tickets--;
            RoguelikeManager.StartMode(0);
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);
            Until(host, () => !loader.IsBusy);

            saved.RoguelikeData.Tickets++; // what the run was worth is his again
            Tell(Tries, worth += BroughtHome);
            game.AddBattleMoney(BroughtHome);
            game.SetBattleMoneyMaxAd(0); // or the window would add a bonus
            RoguelikeManager.FinishMode();
            loader.LoadBase(showExitCutscene: false, offsetTime: 0, playTeleportSound: false);
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);

            Until(host, () =>
            {
                GameObject.FindFirst<ResultWindow>()?.claimButton.Click(); // answers once the cover is gone
                return Travels == worth && !loader.IsBusy;
            });
            Pass(host, seconds: 0.1f);
        }
    }

    /// <summary>The player wins one tournament after another. His league stands in his record, the tournament beside it.</summary>
    private static void Compete(string folder)
    {
        using var host = EnterHub(folder);
        var store = PlayerLocalDataController.Instance;
        var saved = PlayerDataManager.Data.RoguelikeData;
        var isWhole = TournamentManager.Tournament is not { IsActive: false } || (int)saved.League == store.LastLeague.Value + 1;
        var worth = store.TournamentGameNumber.Value;
        Tell(Finds, isWhole ? worth : -1);
        while (true)
        {
            saved.League = League.Newbie;
            TournamentManager.ResetSaveTournament();
            Tell(Tries, ++worth);
            TournamentManager.StartTournament();
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth);

            TournamentManager.AddScoreTournament(1_000_000);
            TournamentManager.FinishTournament();
            Pass(host, seconds: 0.1f);
        }
    }

    /// <summary>The level's money is doubled when it is claimed.</summary>
    private static void PassDaily(string folder)
    {
        using var host = EnterHub(folder);
        Tell(Finds, Money);
        var daily = DailyMissionManager.Instance!;
        for (var worth = Money; ;)
        {
            daily.currentDailyMission.rewards.Clear(); // those that were drawn aren't all money
            daily.SetDailyMissionPassed(daily.currentDailyMission.index, false);
            var game = GameplayManager.Instance!;
            daily.GivePrizes(game.levelResultData);
            var prize = game.levelResultData.battleMoneyEarned;

            Tell(Tries, worth + 2 * prize);
            game.KeepResult(game.levelResultData);
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth + prize);

            var window = (DailyResultWindow)UIManager.DailyResultWindow()!;
            Pass(host, seconds: 0.05f);
            window.claimButtons[0].Click();
            window.claimButtons[0].Click();
            Await(host, PlayerDataManager.SaveAtOnce());
            Tell(Kept, worth += 2 * prize);
            Pass(host, seconds: 0.1f);
        }
    }

    private static void Until(Host host, Func<bool> test)
    {
        do
            host.Frame();
        while (!test());
    }
}
