using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A prefab of particles, of which a picture shows six moments on one sheet: the times of <c>--at</c>, or such as suit most effects.</summary>
internal sealed class EffectExhibit() : GroundExhibit(RunOptions.Effect, "prefab")
{
    private const float Rehearsal = 0.6f; // seconds
    private const float Height = 0.8f;

    private static readonly float[] Moments = [0.034f, 0.1f, 0.25f, 0.5f, 0.9f, 1.6f];

    public override async Task Save(string file, CommandLine line)
    {
        var effect = Shown;
        effect.Transform.Place(new Vector3(0, Height, 0), Turn.FromAngles(0, 70, 0));
        if (!line.Has(RunOptions.From))
            Look(await Rehearse(effect), new Vector3(0, 0.2f, 1));
        Restart(effect);
        var start = Time.Now;
        var views = new List<Picture>();
        foreach (var moment in line.Get(RunOptions.At, Moments))
        {
            await Wait.Until(() => Time.Now >= start + moment - 1e-4);
            views.Add(await Take());
        }
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }

    /// <summary>Plays the effect once to see where most of it happens; single sparks may fly out of the picture.</summary>
    private static async Task<Box> Rehearse(GameObject item)
    {
        Restart(item);
        var (places, sum) = (new List<Vector3>(), Vector3.Zero);
        var largest = 0.1f;
        for (var end = Time.Now + Rehearsal; Time.Now < end; await Wait.Frame)
            foreach (var effect in item.GetComponentsBelow<ParticleSystem>())
                foreach (var particle in effect.Swarm.Particles)
                {
                    places.Add(particle.Position);
                    sum += particle.Position;
                    largest = Math.Max(largest, particle.Size);
                }
        var middle = places.Count > 0 ? sum / places.Count : item.Transform.Position;
        var spread = MathF.Sqrt(places.Sum(place => Vector3.DistanceSquared(place, middle)) / Math.Max(1, places.Count));
        return Box.Around(middle, new Vector3(spread * 2 + largest));
    }

    private static void Restart(GameObject item)
    {
        item.SetActive(false);
        item.SetActive(true);
    }
}
