namespace Korvath;

/// <summary>Builds the units of a wave and places them one by one.</summary>
public partial class SpawnManager : Component
{
    public static SpawnManager? Instance => SceneInstance<SpawnManager>.Get();
}
