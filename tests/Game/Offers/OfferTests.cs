using Engine.Scenes;
using Korvath;

namespace Tests.Offers;

/// <summary>Which offer comes, whom it displaces, and to whom offers are made.</summary>
public sealed class OfferTests : HudFixture
{
    /// <summary>Each offer is its priority with r for "ready" and a for "runs now"; the answer is its place.</summary>
    [Theory]
    [InlineData("1r 3r 2r 0", "", 1)]
    [InlineData("5r 2r 5r 1", "", 2)] // of equals the last
    [InlineData("1 2 3 4", "", -1)]
    [InlineData("5a 6r 1 1", "", -1)]
    [InlineData("5a 6r 1 1", "others", 1)]
    [InlineData("5a 5r 1 1", "others", -1)]
    [InlineData("5ar 4r 1 1", "", -1)]
    [InlineData("5ar 4r 1 1", "self", 0)]
    [InlineData("5ar 6r 1 1", "self", -1)]
    public void A_group_chooses(string states, string rules, int expected)
    {
        var group = Make(states, rules);
        Assert.Equal(expected, group.offers.IndexOf(group.GetOfferToActivate()!));
        Assert.All(group.offers, static offer => Assert.Equal(1, ((TrialOffer)offer).TimesAsked));
    }

    [Fact]
    public void At_most_one_of_a_group_runs()
    {
        var group = Make("2a 7a 7a 1", "");
        group.CheckAndClearIllegalOffers();
        Assert.Equal([false, false, true, false], group.offers.Select(static offer => offer.IsOfferActive()));
        group.ResetActiveOffers(group.offers[0]);
        Assert.True(group.offers[2].IsOfferActive());
        group.readyOfferCanReplaceOthers = true;
        ((TrialOffer)group.offers[0]).Priority = 8;
        group.ResetActiveOffers(group.offers[0]);
        Assert.False(group.offers[2].IsOfferActive());
    }

    [Theory]
    [InlineData(0, 4, PlayerLoyalityType.NotLoyal)]
    [InlineData(0, 5, PlayerLoyalityType.Loyal)]
    [InlineData(1, 0, PlayerLoyalityType.Paying)]
    [InlineData(2, 99, PlayerLoyalityType.Paying)]
    [InlineData(3, 0, PlayerLoyalityType.GoodPaying)]
    public void Players_are_sorted(int purchases, int videos, PlayerLoyalityType expected)
    {
        var players = new GameObject("players").Copy().AddComponent<PlayerGroupManager>();
        for (var i = 0; i < purchases; i++)
            players.OnRealPurchaseCompleted();
        for (var i = 0; i < videos; i++)
            players.OnAdvertisementWatched();
        players.UpdatePlayerLoyalityStats();
        Assert.Equal(expected, players.playerLoyalityType);
    }

    [Theory]
    [InlineData(59, "00:59")]
    [InlineData(3599, "59:59")]
    [InlineData(7800, "2:10:00")]
    public void A_pause_is_written(int seconds, string expected) => Assert.Equal(expected, AppUtilities.GetTimeLeft(seconds));

    private static HotOffersManager Make(string states, string rules)
    {
        var group = new GameObject("group").Copy().AddComponent<HotOffersManager>();
        (group.readyOfferCanReplaceOthers, group.canReplaceSelf) = (rules == "others", rules == "self");
        foreach (var state in states.Split(' '))
        {
            var offer = new GameObject("offer").Copy().AddComponent<TrialOffer>();
            (offer.Priority, offer.IsReady, offer.IsRunning) = (int.Parse(state.TrimEnd('a', 'r')), state.Contains('r'), state.Contains('a'));
            group.offers.Add(offer);
        }
        return group;
    }
}

public sealed class TrialOffer : AbstractOffer
{
    [Engine.Content.RunTime] public int Priority;
    [Engine.Content.RunTime] public bool IsReady;
    [Engine.Content.RunTime] public bool IsRunning;

    public int TimesAsked { get; private set; }

    public override bool CanActivate()
    {
        TimesAsked++;
        return IsReady;
    }

    public override bool IsOfferActive() => IsRunning;

    public override int GetPriority() => Priority;

    public override void DeactivateOffer() => IsRunning = false;
}
