using Korvath.Storage;

namespace Korvath;

// Fights, levels and launches; loot and secret rooms.
public partial class PlayerLocalDataController
{
    public readonly StoredInt CurrentLevelSerialNumber = new("CurrentLevelSerialNumber");
    public readonly StoredInt KillCount = new("KillCount");
    public readonly StoredInt PlayerScore = new("PlayerScore");
    public readonly StoredInt SessionDeathCount = new("SessionDeathNumber");
    public readonly StoredInt LastWavePlayerDead = new("PlayerDeadLastWave");
    public readonly StoredInt PlayerDeathCombo = new("PlayerDeathCombo");
    public readonly StoredInt LastGlobalWaveMedkitUsed = new("LastGlobalWaveMedkitUsed");
    public readonly StoredInt LastGlobalWaveWeaponOfferTriggered = new("LastGlobalWaveWeaponOfferTriggered");
    public readonly StoredInt MedicBagCount = new("MedicBagCount");
    public readonly StoredInt WatchAdTotalCount = new("WatchAdTotalCount");

    public readonly StoredBool IsSecretRoomNotificationSended = new("SecretRoomNotificationIsSended");
    public readonly StoredDateTime SecretRoomNotificationLastDate = new("SecretRoomNotificationLastDate", Epoch);
    public readonly StoredDateTime TicketFirstLastDate = new("TicketFirstLastDate", Epoch);
    public readonly StoredInt bossLootSpawnNum = new("bossLootSpawnNum");

    private readonly List<string> m_SystemSpawnExpends = [];

    public int GetBaseEnterCount() => Preferences.GetInt("GunShopEnter");

    public void SetBaseEnterCount(int count) => Preferences.Set("GunShopEnter", count);

    public bool HasNextDetailWaveArray() => Preferences.Has("NextLootWave");

    public int[] GetNextDetailWave() => GetInts("NextLootWave");

    public void SetNextDetailWave(int[] waves) => SetInts("NextLootWave", waves);

    public bool HasNextAmmoWaveArray() => Preferences.Has("NextAmmoWave");

    public int[] GetNextAmmoWave() => GetInts("NextAmmoWave");

    public void SetNextAmmoWave(int[] waves) => SetInts("NextAmmoWave", waves);

    /// <summary>A packed date, or an empty text.</summary>
    public string GetSecretLootLastTime(int secretId) => Preferences.GetText($"TimeLastLoot{secretId}");

    public void SetSecretLootLastTime(int secretId, string time) => Preferences.Set($"TimeLastLoot{secretId}", time);

    /// <summary>Remembers for this launch that the item of a loot place was taken.</summary>
    public void AddDataSystemSpawnExpends(string name) => m_SystemSpawnExpends.Add(name);

    public List<string> GetDataSystemSpawnExpends() => m_SystemSpawnExpends;

    public void ClearDataSystemSpawnExpends() => m_SystemSpawnExpends.Clear();
}
