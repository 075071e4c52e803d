namespace Engine.Navigation;

/// <summary>Which regions hang together. From one island to another no way leads, which is known without looking for one.</summary>
internal sealed class IslandMap(Ground ground)
{
    private int _version = -1;

    /// <summary>False if no way can lead from one floor to the other; that of a link may still be one way.</summary>
    public bool AreJoined(int from, int to)
    {
        if (_version != ground.Version)
            Form();
        return ground.Regions.Of(from) is { } one && ground.Regions.Of(to) is { } other && ReferenceEquals(RootOf(one), RootOf(other));
    }

    private void Form()
    {
        _version = ground.Version;
        foreach (var region in ground.Regions.All)
            region.Island = region;
        foreach (var region in ground.Regions.All)
            foreach (var portal in region.Portals)
                Join(region, portal.To);
        foreach (var link in ground.Links)
            if (ground.Regions.Of(link.From.Floor) is { } from && ground.Regions.Of(link.To.Floor) is { } to)
                Join(from, to);
    }

    private static void Join(Region one, Region other) => RootOf(one).Island = RootOf(other);

    /// <summary>The region that stands for its whole island. Each look shortens the way to it.</summary>
    private static Region RootOf(Region region)
    {
        while (!ReferenceEquals(region.Island, region))
            region = region.Island = region.Island.Island;
        return region;
    }
}
