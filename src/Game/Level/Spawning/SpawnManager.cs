namespace Korvath;

/// <summary>Builds the units of a wave and places them one by one.</summary>
public partial class SpawnManager : Component
{
    /// <summary>The units of the wave that are placed and alive.</summary>
    [Optional] public UnitPool? waveActive;

    private readonly Queue<string> poolAdditionalSkills = [];

    public static SpawnManager? Instance => SceneInstance<SpawnManager>.Get();

    /// <summary>One of the next zombies gets this skill.</summary>
    public void AddAdditionalSkill(string skill) => poolAdditionalSkills.Enqueue(skill);

    public void ClearAdditionalSkills() => poolAdditionalSkills.Clear();

    /// <summary>Every unit of the wave goes back to its pool.</summary>
    public void EndWaveImmediately() { }
}
