namespace Korvath;

// What windows show that are looked at by themselves.
public partial class TournamentManager
{
    /// <summary>Contests in the middle of it, without a record that they could change.</summary>
    internal static void UseSample()
    {
        if (Instance is not { } manager)
            return;
        PlayerDataManager.Data.Tutorial.RoguelikeRacesTutorialCompleted = true;
        PlayerDataManager.Data.Account.NickName = "Grumpy_Gunsmith";
        manager.isActive = true;
        manager.tournament = new Tournament(DateTimeNow.AddHours(-20), TournamentRules);
        manager.tournament.ResetPlace(PlaceType.Win, lastPlace: false);
        manager.race = new Race(DateTimeNow.AddMinutes(-12), RaceRules, RaceRules.maxLocationToWin);
        var names = Resources.Asset<NickNames>("NickNames")?.Data ?? [];
        manager.tournament.UpdateBotNickNames(names);
        manager.race.UpdateBotNickNames([.. names.Skip(40)]);
        for (var run = 0; run < 4; run++)
            manager.tournament.CalculateLeaderBoard(1200 + 400 * run);
        for (var place = 0; place < 4; place++)
            manager.race.CalculateLeaderBoard(1);
    }
}
