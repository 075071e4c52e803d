namespace Korvath;

/// <summary>The one wave of a level of the day. Who comes is up to the place.</summary>
public class ScenarioData : DataAsset
{
    [TextKey] public string nameScenarioKey = "";
    public AbstractLocationData.SingleWaveData waveData = new();
}
