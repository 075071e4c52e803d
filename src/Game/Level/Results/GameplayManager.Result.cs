namespace Korvath;

// The result of the level: counted while it is played, credited once.
public partial class GameplayManager
{
    /// <summary>Holds a result that a window shows and that isn't credited yet.</summary>
    public const string PendingResultKey = "LevelResultDataSerialisation";

    private const string GalleryKey = "ShootingGallery";

    [RunTime] public LevelResultData levelResultData = new();
    [RunTime] public List<LevelResultData> levelResultDataList = [];
    [RunTime] public string levelResultDataSerialisation = "";

    /// <summary>The last way led through a gate; false once he is home from a death or by teleport.</summary>
    [RunTime] public bool finishedLevel = true;

    /// <summary>The current result has been credited already.</summary>
    [RunTime] public bool savedLevelResult;

    public bool NeedShowResultWindow => levelResultData.CollectedAnything() || finishedLevel && levelResultData.battleWavesPassed > 0;

    /// <summary>He has found something since the last checkpoint, or in this place of a run, and loses it if he leaves now.</summary>
    public bool HasUnkeptLoot =>
        levelResultData.HasMoreThan((RoguelikeManager.IsRoguelikeNow ? StoredRun.ReadResult() : ReadPendingResult()) ?? new LevelResultData());

    /// <summary>Begins a fresh result.</summary>
    public void ClearLevelResultData()
    {
        levelResultData = new LevelResultData();
        levelResultData.Init();
        savedLevelResult = false;
        Store.playerMoneyTemp.Value = Store.rCoinTemp.Value = 0;
    }

    /// <summary>Notes a result that isn't credited yet for the next start, should the program end before.</summary>
    public void KeepResult(LevelResultData result)
    {
        levelResultDataList.Clear();
        levelResultDataList.Add(result);
        levelResultDataSerialisation = JsonHelper.ToJson(levelResultDataList, true);
        Preferences.Set(PendingResultKey, levelResultDataSerialisation);
    }

    /// <summary>Notes what the shooting range owes the player.</summary>
    public static void KeepGalleryMoney(int money) => Preferences.Set(GalleryKey, money);

    /// <summary>Pays what the shooting range owes him, once.</summary>
    public void PayGalleryMoney(int money)
    {
        AddMoney(money);
        Preferences.Set(GalleryKey, "");
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>The player has left behind what he found.</summary>
    public void ForgetResult()
    {
        levelResultDataList.Clear();
        Preferences.Set(PendingResultKey, "");
    }

    /// <summary>Credits the result. The record reaches the store together with the emptied key, so it is paid exactly once.</summary>
    public void SaveResultData()
    {
        savedLevelResult = true;
        levelResultData.Save();
        levelResultDataList.Clear();
        PlayerDataManager.SaveAtOnce();
        Preferences.Set(PendingResultKey, "");
    }

    /// <summary>Credits at once what is found in the hub.</summary>
    public void SaveLoot()
    {
        if (IsPlayerOnBase())
            levelResultData.Save();
    }

    /// <summary>Credits what the program's end kept from being credited.</summary>
    public void CheckNotReceivedReward()
    {
        var delay = 1;
        if (ReadPendingResult() is { } result)
        {
            levelResultData = result;
            StartRoutine(LaterSaveResultData(delay));
            delay = 2;
        }
        if (Preferences.GetInt(GalleryKey) is > 0 and var money)
            StartRoutine(LaterShootingGalleryResultData(delay, money));
    }

    public void AddBattleMoney(int value) => levelResultData.battleMoneyEarned += value;

    public void AddBattleTickets(int value) => levelResultData.battleTicketsCollected += value;

    public void AddBattleRCoin(int value) => levelResultData.battleRCoinEarned += value;

    public void SetBattleMoneyMaxAd(int value) => levelResultData.battleMoneyMaxAd = value;

    public void AddBattleZombie() => levelResultData.battleZombieKilled++;

    public void AddBattleDetail() => levelResultData.battleDetailCollected++;

    public void AddBattleSkin() => levelResultData.battleSkinCollected++;

    public void AddBattlePassExperience_Battle(int value) => levelResultData.battlePassExperience += value;

    /// <summary>A secret room of this level has been opened.</summary>
    public void AddBattleSecret(int number)
    {
        LevelResultData.levelSecretsList ??= new LevelSecretsList();
        LevelResultData.levelSecretsList.OpenSecret(currentLevelSerialNumber, number);
    }

    /// <summary>Counts the secret doors that the level has now.</summary>
    public void CalcTotalSecretsOfLocation()
    {
        LevelResultData.levelSecretsList ??= new LevelSecretsList();
        LevelResultData.levelSecretsList.AddCurrentLevel(LocationManager.Instance.OrNone()?.currentLocationGroupType ?? default, currentLevelSerialNumber,
            [.. GameObject.FindAll<SecretsOpen>().OfType<SecretsOpen>().Select(static door => door.secretID)]);
    }

    public void AddPassedWaves() => levelResultData.battleWavesPassed++;

    public void AddTotalWeaponDamage(float value) => levelResultData.totalDamage += value;

    private LevelResultData? ReadPendingResult()
    {
        levelResultDataSerialisation = Preferences.GetText(PendingResultKey);
        if (levelResultDataSerialisation.Length == 0)
            return null;
        try
        {
            levelResultDataList = JsonHelper.FromJsonList<LevelResultData>(levelResultDataSerialisation);
        }
        catch (Exception error)
        {
            Log.Warning($"The result of the last level can't be read: {error.Message}", this);
            return null;
        }
        if (levelResultDataList.Count == 0)
            Log.Warning("The result of the last level holds nothing.", this);
        return levelResultDataList.FirstOrDefault();
    }

    /// <summary>The pieces in it belong to the skin that levels drop now, which is chosen first.</summary>
    private IEnumerator<Wait> LaterSaveResultData(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (levelResultData.battleSkinCollected > 0 && SkinManager.Instance.OrNone() is { } skins)
            yield return skins.GenerateWeaponLootSkin();
        SaveResultData();
    }

    private IEnumerator<Wait> LaterShootingGalleryResultData(float seconds, int money)
    {
        yield return Wait.Seconds(seconds);
        PayGalleryMoney(money);
    }
}
