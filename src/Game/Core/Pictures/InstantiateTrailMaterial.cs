using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: trails take their colours from their effect. Gives particles a trail material of their own, so that its changes touch no others.</summary>
public class InstantiateTrailMaterial : Component
{
    [OnSameElement] public ParticleSystem partSys;

    protected override void OnCreated() => InstantiateMaterial();

    public void InstantiateMaterial()
    {
        if (partSys.TrailMaterial is { } shared)
            partSys.TrailMaterial = new Material(shared);
    }
}
