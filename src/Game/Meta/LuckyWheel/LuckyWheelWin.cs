namespace Korvath;

/// <summary>A prize that is drawn and not given yet. It is noted with the spin, so whoever closes the window or the program gets it later.</summary>
[Record]
public class LuckyWheelWin
{
    private const string Key = "LuckyWheelWin";

    public string prize = "";
    public List<Part> parts = [];

    /// <summary>The money for what he owned already is paid.</summary>
    public bool isCompensated;

    [RunTime] private List<RewardItemAsset> _rewards = [];

    /// <summary>What the player gets, with its skins drawn.</summary>
    public IReadOnlyList<RewardItemAsset> Rewards => _rewards;

    private static SaveData Saved => PlayerDataManager.Data;

    /// <summary>Notes a prize. Saving is the caller's, together with the spin.</summary>
    public static LuckyWheelWin Note(RewardItemAsset prize)
    {
        List<RewardItemAsset> rewards = [.. prize.IsLuckyWheelSecretItem() ? prize.secretSetRewards.Select(static reward => reward.Draw()) : [prize]];
        var win = new LuckyWheelWin { prize = prize.name, _rewards = rewards, parts = rewards.ConvertAll(Part.Of) };
        win.Keep();
        return win;
    }

    /// <summary>The prize that still waits for the player, if there is one.</summary>
    public static LuckyWheelWin? Read()
    {
        if (Preferences.GetText(Key) is not { Length: > 0 } text)
            return null;
        try
        {
            var win = Json.Read<LuckyWheelWin>(text);
            win._rewards = win.parts.ConvertAll(static part => part.Find());
            return win;
        }
        catch (Exception error)
        {
            Log.Warning($"The last prize of the gift machine can't be given: {error.Message}");
            Preferences.Set(Key, "");
            return null;
        }
    }

    /// <summary>What the bonus makes of one of the rewards. What is a duplicate, or one of several, has none.</summary>
    public int ValueOf(RewardItemAsset reward) => HasBonus(reward) ? reward.adRewardParams.Apply(reward.count) : reward.count;

    public bool HasBonus(RewardItemAsset reward) => _rewards.Count == 1 && reward.hasAdRewardParams && WorthOf(reward) < 1;

    /// <summary>The money that a duplicate is worth; 0 for what he doesn't have.</summary>
    public static int WorthOf(RewardItemAsset reward) => reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: false, countForAd: 0);

    /// <summary>Pays for what the player owns already, once.</summary>
    public void PayDuplicates()
    {
        if (isCompensated)
            return;
        isCompensated = true;
        GameplayManager.Instance.OrNone()?.AddMoney(_rewards.Sum(WorthOf));
        Keep();
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Gives the prize. It reaches the disk together with the emptied note.</summary>
    public void Give()
    {
        PayDuplicates();
        foreach (var reward in _rewards)
            reward.AwardPlayerOrGetMoneyCompensation(awardPlayer: true, ValueOf(reward) - reward.count);
        if (Resources.Asset<RewardItemAsset>(prize) is { showOnlyOnce: true })
            Saved.ClaimedLuckyWheelRewards.Add(prize);
        Preferences.Set(Key, "");
        PlayerDataManager.SaveAtOnce();
    }

    private void Keep() => Preferences.Set(Key, Json.Write(this));

    /// <summary>One reward by its name, and the skin that was drawn for it.</summary>
    [Record]
    public class Part
    {
        public string name = "";
        public WeaponItemType weapon;
        public int skin;
        public bool isDrawn;

        public static Part Of(RewardItemAsset reward) =>
            new() { name = reward.name, weapon = reward.weaponType, skin = reward.skinId, isDrawn = reward.isGeneratedSkin };

        public RewardItemAsset Find()
        {
            var reward = Resources.Asset<RewardItemAsset>(name) ?? throw new InvalidDataException($"there is no reward '{name}'");
            return isDrawn ? reward.WithSkin(weapon, skin) : reward;
        }
    }
}
