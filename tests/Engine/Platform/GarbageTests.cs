using Engine.Platform;

namespace Tests.Platform;

public sealed class GarbageTests
{
    /// <summary>After a long fight .NET has collected by itself, after a short one it hasn't.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    public void The_first_minutes_of_each_place_pass_without_a_collection(int megabytesBefore)
    {
        using var host = new Host(new HostOptions { IsOffscreen = true }) { IsDrawing = false };
        Arrive(host);
        Leave(megabytesBefore);
        Arrive(host);
        var before = GC.CollectionCount(0);
        Leave(30);
        Assert.Equal(before, GC.CollectionCount(0));
    }

    private static void Arrive(Host host)
    {
        var putting = Garbage.PutOff();
        for (var frame = 0; frame < 3; frame++)
            host.Frame();
        Assert.True(putting.IsCompletedSuccessfully);
    }

    private static void Leave(int megabytes)
    {
        for (var i = 0; i < megabytes << 10; i++)
            _ = new byte[1 << 10];
    }
}
