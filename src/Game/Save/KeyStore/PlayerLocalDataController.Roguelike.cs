using Korvath.Storage;

namespace Korvath;

// Runs through generated locations.
public partial class PlayerLocalDataController
{
    public readonly StoredInt RoguelikeEnterCount = new("RoguelikeEnterCount");
    public readonly StoredInt RoguelikeTutorialEnterCount = new("RoguelikeTutorialEnterCount");

    /// <summary>Where the lesson at a camp's counter goes on.</summary>
    public readonly StoredInt CounterLessonStage = new("CounterLessonStage", RoguelikeTutorial_MinibaseWeaponShop.Stage.Explain);
    public readonly StoredBool IsRoguelikeTournamentsTutorialStartFailed = new("RoguelikeTournamentsTutorialStartFailed");
    public readonly StoredInt RoguelikeGameNumber = new("RoguelikeGameNumber");
    public readonly StoredInt StartLocationNumberRoguelike = new("StartLocationNumberRoguelike");
    public readonly StoredInt StartGameNumber = new("StartGameNumber");
    public readonly StoredBool WeaponPurchased = new("WeaponPurchased", true);
    public readonly StoredInt WeaponPurchasedMinID = new("WeaponPurchasedMinID", -1);
    public readonly StoredInt ReforgeCount = new("ReforgeCount");
    public readonly StoredInt UpdateCount = new("UpdateCount");

    /// <summary>The wallets of the run's small base, kept in memory alone.</summary>
    public readonly EventValue<int> SharedPlayerMoneyTemp = new(0);

    public readonly EventValue<int> SharedPlayerCoinTemp = new(0);

    public bool GetPurchasedWeaponOnRoguelike(int itemId) => Preferences.Has($"WeaponPurchased{itemId}");

    public void SetPurchasedWeaponOnRoguelike(int itemId) => Preferences.Set($"WeaponPurchased{itemId}", 0);

    public void DeletePurchasedWeaponOnRoguelike(int itemId) => Preferences.Delete($"WeaponPurchased{itemId}");
}
