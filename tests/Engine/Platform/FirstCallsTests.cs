using System.Runtime;
using Engine.Platform;

namespace Tests.Platform;

public sealed class FirstCallsTests
{
    [Fact]
    public void A_routine_that_was_made_ready_starts_at_once()
    {
        using var host = new Host(new HostOptions { IsOffscreen = true }) { IsDrawing = false };
        for (var preparing = FirstCalls.Prepare(typeof(FirstCallsTests).Assembly); !preparing.IsCompleted;)
            host.Frame();
        _ = JitInfo.GetCompiledMethodCount(currentThread: true);
        var before = JitInfo.GetCompiledMethodCount(currentThread: true);
        for (var steps = Steps(); steps.MoveNext();)
            _ = steps.Current;
        Assert.InRange(JitInfo.GetCompiledMethodCount(currentThread: true) - before, 0, 1); // a list's static start is left
    }

    private static IEnumerator<int> Steps()
    {
        var places = new List<(Vector3 Place, int Number)>();
        for (var i = 0; i < 10; i++)
        {
            places.Add((Vector3.Zero, i));
            yield return places[i].Number;
        }
    }
}
