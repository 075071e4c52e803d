namespace Korvath;

/// <summary>The waves from which places of a run draw, from one number on until the next entry begins.</summary>
public class RoguelikeWaves
{
    /// <summary>The lowest number of a place, counted from 0.</summary>
    public int wave;

    /// <summary>Three of them come first. More than six, since none comes in two places in a row.</summary>
    public List<RoguelikeModeLocationData> NormalWaves = [];

    /// <summary>One of them comes last.</summary>
    public List<RoguelikeModeLocationData> HardWaves = [];

    /// <summary>One of them is all that every third place has. Their bosses need different skins.</summary>
    public List<RoguelikeModeLocationData> BossWaves = [];

    public IEnumerable<RoguelikeModeLocationData> All => [.. NormalWaves, .. HardWaves, .. BossWaves];
}
