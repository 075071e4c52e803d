using System.Text.Json;

namespace Korvath;

// How a set is stored: the ids of its perks in their order.
public partial class AbstractAbilities
{
    /// <summary>The perks with these ids, none of which starts anything. Ids that no perk has are passed over.</summary>
    public static AbstractAbilities Parse(List<int> ids)
    {
        var abilities = new AbstractAbilities();
        abilities.AddStored(ids);
        return abilities;
    }

    /// <summary>A new set; this one stays as it is.</summary>
    public virtual AbstractAbilities Parse(string json) => Parse(ReadIds(json));

    public string ToJson() => new SaveAbilities { Data = GetListID() }.ToJson();

    /// <summary>The same perks in the same order. Sets change: never use one as a key.</summary>
    public override bool Equals(object? other) =>
        other is AbstractAbilities { data: var others } && data.Count == others.Count && data.Zip(others).All(static pair => pair.First.id == pair.Second.id);

    public override int GetHashCode() => data.Aggregate(0, static (hash, bonus) => hash ^ bonus.id);

    /// <summary>None for a damaged text: whoever has lost his perks still goes on.</summary>
    protected static List<int> ReadIds(string json)
    {
        try
        {
            return Json.Read<SaveAbilities>(json).Data;
        }
        catch (JsonException error)
        {
            Log.Warning($"Stored perks can't be read and are lost: {error.Message}");
            return [];
        }
    }

    protected void AddStored(List<int> ids)
    {
        var catalogue = RoguelikeManager.BonusData;
        foreach (var id in ids)
            if (catalogue.GetBonus(id) is { } bonus)
                Add(bonus);
            else
                Log.Once(LogLevel.Warning, $"There is no perk {id}, which a save holds.");
    }

    private sealed class SaveAbilities : DataCollection<int>;
}
