namespace Korvath;

/// <summary>Every wave of the runs. Stored runs hold places in this list: it only grows at its end.</summary>
public class RoguelikeWavesData : DataAsset
{
    public List<RoguelikeModeLocationData> waves = [];

    /// <summary>Below 0 for a wave that is missing here.</summary>
    public int GetIndexWave(RoguelikeModeLocationData wave) => waves.IndexOf(wave);

    /// <summary>The first one stands in for a wave that is gone.</summary>
    public RoguelikeModeLocationData GetWave(int index)
    {
        if (index >= 0 && index < waves.Count)
            return waves[index];
        Log.Error("Add roguelike wave in config RoguelikeWavesData");
        return waves[0];
    }
}
