using Engine.Scenes;

namespace Services.Events;

/// <summary>Reports to a tracker in place of the network.</summary>
public sealed class LocalSocialKit(IEventTracker tracker) : ISocialKit
{
    public bool IsInitialized { get; private set; }

    public async Task Initialize()
    {
        await Wait.Frame;
        IsInitialized = true;
    }

    public void ReportActivation() => tracker.Report("activated");
}
