using Engine.Platform;
using Engine.Scenes;

namespace Tests.Platform;

public sealed class FrameTests
{
    [Theory]
    [InlineData(1f / 60, 60, 50)]
    [InlineData(1f / 144, 144, 50)]
    [InlineData(0.1f, 10, 50)]
    [InlineData(3f, 2, 10)] // a long frame counts 0.1 s of game time
    public void Fixed_steps_keep_pace_with_game_time(float length, int frames, int steps)
    {
        using var host = new Host(new HostOptions { IsHeadless = true });
        var counter = Live<StepCounter>();
        for (var i = 0; i < frames; i++)
            host.Frame(length);
        Assert.InRange(counter.Steps, steps - 1, steps);
        Assert.Equal(length * frames, Time.RealNow, 3);
    }

    [Fact]
    public void The_date_moves_with_the_stepped_clock()
    {
        using var host = TestHost.Start();
        host.Frame(0.5f);
        Device.UtcNow = new DateTime(2031, 12, 31, 23, 59, 59);
        host.Frame(3);
        Assert.Equal(new DateTime(2032, 1, 1, 0, 0, 2), Device.UtcNow);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing()
    {
        using var host = TestHost.Start();
        Live<StepCounter>();
        for (var i = 0; i < 100; i++)
            host.Frame();
        // The run time itself may allocate once on this thread, when it puts better code in place.
        Assert.Contains(0, Enumerable.Range(0, 3).Select(_ => AllocatedByFrames(host, 100)).ToArray());
    }

    private static long AllocatedByFrames(Host host, int count)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < count; i++)
            host.Frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static T Live<T>() where T : Component, new()
    {
        var item = new GameObject();
        item.AddComponent<T>();
        return item.Copy().GetComponent<T>()!;
    }

    private sealed class StepCounter : Component
    {
        public int Steps;

        protected override void OnFixedUpdate() => Steps++;
    }
}
