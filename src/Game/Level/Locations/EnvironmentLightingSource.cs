namespace Korvath;

/// <summary>Where a place's ambient light comes from. The numbers are stored in content.</summary>
public enum EnvironmentLightingSource
{
    Skybox = 0,
    Gradient = 1,
    Color = 3,
}
