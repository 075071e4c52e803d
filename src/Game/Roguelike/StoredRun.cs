using Korvath.Storage;

namespace Korvath;

/// <summary>A run as it outlasts the program. None of its texts is used unless all can be read.</summary>
internal sealed record StoredRun(RoguelikeMissionLocation Location, Items Items, string Perks, LevelResultData Result)
{
    private const string MissionKey = "RoguelikeMission";
    private const string ItemsKey = "RoguelikeItems";
    private const string PerksKey = "RoguelikeAbility";
    private const string ResultKey = "RoguelikeResult";
    private const string OldPerksKey = "RoguelikeAbilityHistories";

    public static bool Exists => Preferences.Has(MissionKey);

    public static void Write(RoguelikeMissionLocation place, Items items, RoguelikeAbilities perks, LevelResultData result)
    {
        Preferences.Set(MissionKey, place.ToJson());
        Preferences.Set(ItemsKey, items.ToJson());
        Preferences.Set(PerksKey, perks.ToJson());
        Preferences.Set(ResultKey, result.ToJson());
    }

    public static void Delete()
    {
        foreach (var key in (ReadOnlySpan<string>)[MissionKey, ItemsKey, PerksKey, ResultKey, OldPerksKey])
            Preferences.Delete(key);
    }

    public static StoredRun? Read()
    {
        if (!Exists)
            return null;
        try
        {
            return new StoredRun(RoguelikeMissionLocation.Parse(Preferences.GetText(MissionKey)), Items.Parse(Preferences.GetText(ItemsKey)),
                Preferences.GetText(PerksKey), LevelResultData.Parse(Preferences.GetText(ResultKey)));
        }
        catch (Exception error)
        {
            Log.Warning($"The stored run can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>What a run has brought can be paid even if its place or its things can't be read.</summary>
    public static LevelResultData? ReadResult()
    {
        try
        {
            return LevelResultData.Parse(Preferences.GetText(ResultKey));
        }
        catch (Exception error)
        {
            Log.Warning($"What the stored run has brought can't be read: {error.Message}");
            return null;
        }
    }
}
