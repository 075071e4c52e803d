using Engine.Platform;

namespace Tests;

public class LifecycleTests
{
    [Fact]
    public void A_host_runs_a_frame()
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true });
        host.Frame();
    }
}
