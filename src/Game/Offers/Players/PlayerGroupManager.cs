namespace Korvath;

/// <summary>Sorts players by what they buy and watch. Each group has its own settings for all offers.</summary>
public partial class PlayerGroupManager : Component
{
    private const int GoodPurchases = 3;
    private const int LoyalVideos = 5;

    /// <summary>The player has come into another group.</summary>
    [RunTime] public BindableEvent onPlayerLoyalityTypeChanged = new();

    public List<PlayerOfferSettingsData> playerOfferSettingsList = [];

    public static PlayerGroupManager? Instance => SceneInstance<PlayerGroupManager>.Get();

    /// <summary>As it was found at the last arrival in the hub.</summary>
    public PlayerLoyalityType playerLoyalityType => PlayerDataManager.Data.PlayerType;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public void OnAdvertisementWatched() => Store.WatchAdTotalCount.Increase();

    public void OnRealPurchaseCompleted() => Store.RealPurchaseTotalCount.Increase();

    public PlayerLoyalityType GetPlayerLoyalityType() => (Store.RealPurchaseTotalCount.Value, Store.WatchAdTotalCount.Value) switch
    {
        ( >= GoodPurchases, _) => PlayerLoyalityType.GoodPaying,
        ( >= 1, _) => PlayerLoyalityType.Paying,
        (_, >= LoyalVideos) => PlayerLoyalityType.Loyal,
        _ => PlayerLoyalityType.NotLoyal,
    };

    /// <summary>At each arrival in the hub.</summary>
    public void UpdatePlayerLoyalityStats()
    {
        var (stored, computed) = (PlayerDataManager.Data.PlayerType, GetPlayerLoyalityType());
        if (stored == computed)
            return;
        Log.Info($"Player Loyality Changed from {stored} to {computed}");
        PlayerDataManager.Data.PlayerType = computed;
        onPlayerLoyalityTypeChanged.Raise();
        SendGroupChangedEvent();
    }

    public void SendGroupChangedEvent() => UniversalEventManager.Instance.OrNone()?.AddEvent($"UserType: {playerLoyalityType}");

    /// <summary>None if nobody has written any; an offer that needs them doesn't begin then.</summary>
    public PlayerOfferSettingsData? GetPlayerOfferSettings()
    {
        foreach (var settings in playerOfferSettingsList)
            if (settings.playerType == playerLoyalityType)
                return settings;
        if (playerOfferSettingsList.Count > 0)
            return playerOfferSettingsList[0];
        Log.Once(LogLevel.Warning, "There are no settings for offers, so none begins.");
        return null;
    }
}
