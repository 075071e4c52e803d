namespace Korvath;

/// <summary>What is given for a video.</summary>
public class AdOffersManager : AbstractOffersManager
{
    public static AdOffersManager? Instance => SceneInstance<AdOffersManager>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>One of them has begun.</summary>
    public void ResetBaseEnterCount() => Store.AdOfferBaseEnterCount.ResetValue();

    protected override void OnStarted() => GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Add(CountEntry);

    protected override void OnDestroyed()
    {
        GameplayManager.Instance.OrNone()?.OnPlayerBaseEntered.Remove(CountEntry);
        base.OnDestroyed();
    }

    private static void CountEntry()
    {
        if (Store.IsMoneyOfferShowed.Value)
            Store.AdOfferBaseEnterCount.Increase();
    }
}
