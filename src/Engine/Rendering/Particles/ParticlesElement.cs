using Engine.Content;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>An effect of particles: its attributes are the fields of <see cref="ParticleSettings"/>.</summary>
[Element("particles")]
internal sealed class ParticlesElement : ObjectElement
{
    protected override GameObject Create(ContentNode node)
    {
        var item = base.Create(node);
        item.AddComponent<ParticleSystem>();
        return item;
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        base.Apply(item, node);
        if (item.GetComponent<ParticleSystem>() is not { } particles)
            return;
        var settings = particles.Settings;
        if (node.TryGet("colour", out List<Vector4>? colours) && colours is [_, ..])
            settings.colour = new ColourRange(colours[0], colours[^1]);
        if (node.TryGet("over", out List<Vector4>? over) && over is [_, ..])
            settings.over = new ColourGradient(over);
        foreach (var field in FieldSet.Of(typeof(ParticleSettings)))
            if (field.Name is not ("colour" or "over") && node.Text(field.Name) is not null)
                Records.Set(settings, field, node, field.Name, static _ => null);
        ReportNegative(settings, node);
    }

    private static void ReportNegative(ParticleSettings settings, ContentNode node)
    {
        foreach (var range in (ReadOnlySpan<FloatRange>)[settings.burst, settings.life, settings.size, settings.spin])
            if (!range.IsValid)
                node.Report("sizes, lives and numbers of particles can't be negative");
        if (settings.solid != "" && ParticleSolids.Find(settings.solid) is null)
            node.Report($"there is no solid '{settings.solid}' for particles, only {string.Join(", ", ParticleSolids.Names)}");
        else if (settings is { sprite: null, solid: "" })
            node.Report("particles need a sprite or a solid");
    }
}
