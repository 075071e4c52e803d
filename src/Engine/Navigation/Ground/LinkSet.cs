using Engine.Platform;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>The links that are shown now, tied to the ground at both ends.</summary>
internal sealed class LinkSet
{
    /// <summary>How far from its end a link may find the mesh.</summary>
    public const float Reach = 1;

    private readonly List<JumpLink> _links = [];
    private bool _hasChanged;

    /// <summary>The place on the mesh that a link's end means.</summary>
    public static Place? Snap(Ground ground, Vector3 end) => ground.Places.Find(end, Reach, Reach);

    public void Add(JumpLink link)
    {
        _links.Add(link);
        _hasChanged = true;
    }

    public void Remove(JumpLink link)
    {
        _links.Remove(link);
        _hasChanged = true;
    }

    /// <summary>Ties the links anew if some came or went.</summary>
    public void Apply(List<Ground> grounds)
    {
        if (!_hasChanged)
            return;
        _hasChanged = false;
        foreach (var ground in grounds)
            ApplyAll(ground);
    }

    public void ApplyAll(Ground ground)
    {
        ground.Links.Clear();
        foreach (var link in _links)
            Tie(link, ground);
        ground.Version++;
    }

    private static void Tie(JumpLink link, Ground ground)
    {
        if (!link.To.Exists() || NavigationSystem.Current.Settings.FindArea(link.Area) is not { } area)
        {
            Log.Once(LogLevel.Error, $"The link on '{link.Name}' has no other end or an unknown area.", link);
            return;
        }
        var start = Snap(ground, link.Transform.Position);
        var end = Snap(ground, link.To.Position);
        if (start is { } from && end is { } to)
        {
            ground.Links.Add(new GroundLink(link, area, from, to));
            if (link.Back)
                ground.Links.Add(new GroundLink(link, area, to, from));
        }
        else if (start is not null || end is not null)
        {
            Log.Once(LogLevel.Error, $"The link on '{link.Name}' finds no mesh within {Reach} m of its {(start is null ? "start" : "end")}.", link);
        }
    }
}
