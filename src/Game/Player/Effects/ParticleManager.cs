namespace Korvath;

/// <summary>Knows the pooled effects by name.</summary>
public partial class ParticleManager : Component
{
    public List<PoolObjectData> effects = [];

    public static ParticleManager? Instance => SceneInstance<ParticleManager>.Get();

    /// <summary>The effect of this name, or none.</summary>
    public PoolObjectData? GetParticleEffectPrefab(string name) => effects.Find(effect => effect.name == name);
}
