using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What nobody loses again, and what only a payment, a sale or a victory changes.</summary>
internal sealed class Belongings(Evening evening, Findings findings)
{
    /// <summary>Values of his record that a new start or a new day may change by itself.</summary>
    private static readonly string[] Calendar = ["/playerType", "/date", "/sessionNumber", "/lastDailyReward", "/globalDailyRewardDate", "/currentDailyRewardDate"];

    /// <summary>Weapons and looks: who gets one finds it at hand.</summary>
    public static int Count => PlayerDataManager.Data.Items.GetOpenedWeapon().Length + PlayerDataManager.Data.Skins.Count;

    private SaveData? _owner;
    private Dictionary<string, int> _had = [];

    /// <summary>Who ends the program at home finds all that he left.</summary>
    public void CheckNewStart()
    {
        var isWhole = PlayerDataManager.IsInitialize && Evening.IsFree;
        var left = isWhole ? Changes.TableOf(PlayerDataManager.Data.ToJson()) : [];
        evening.Restart();
        if (isWhole)
            foreach (var (name, was, now) in Changes.Between(left, Changes.TableOf(PlayerDataManager.Data.ToJson())).Where(static change => !Calendar.Contains(change.Name)))
                findings.Tell($"the record isn't as he left it: {name}", $"{was} before, {now} after");
    }

    /// <summary>After each act.</summary>
    public void Check()
    {
        if (!PlayerDataManager.IsInitialize)
            return;
        var data = PlayerDataManager.Data;
        var has = Read(data);
        if (data == _owner)
            foreach (var (name, count) in _had)
                if (has.GetValueOrDefault(name) < count)
                    findings.Tell($"he has lost {name}", $"{count} before, {has.GetValueOrDefault(name)} now");
        (_owner, _had) = (data, has);
    }

    private static Dictionary<string, int> Read(SaveData data)
    {
        var found = new Dictionary<string, int>
        {
            ["his place on the pass"] = data.BattlePass.Level,
            ["his record in runs"] = data.RoguelikeData.Record,
            ["his farthest place in runs"] = data.RoguelikeData.MaxLocationNumber,
        };
        foreach (var id in data.Items.GetOpenedWeapon())
            found[$"weapon {WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(id)?.name ?? $"{id}"}"] = 1;
        foreach (var group in Enum.GetValues<LocationGroupType>())
            foreach (var level in data.Locations.GetLevelsOpened(group))
                found[$"level {level} of {group}"] = 1;
        for (var i = 0; i < data.ProgressCar.Count; i++)
            found[$"part {i} of the car"] = data.ProgressCar.IsBuildDetailCollected(i) ? 1 : 0;
        for (var i = 0; i < data.ProgressGun.Count; i++)
            found[$"part {i} of the cannon"] = data.ProgressGun.IsBuildDetailCollected(i) ? 1 : 0;
        for (var i = 0; i < data.Skins.Count; i++)
            if (data.Skins[i] is { Collected: true } skin)
                found[$"look {skin.SkinID} of weapon {skin.WeaponID}"] = 1;
        return found;
    }
}
