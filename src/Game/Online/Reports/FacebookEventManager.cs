namespace Korvath;

/// <summary>Tells the social network's kit that the game was started.</summary>
public class FacebookEventManager : Component
{
    public static FacebookEventManager? Instance => SceneInstance<FacebookEventManager>.Get();

    protected override void OnCreated() => _ = Activate();

    private async Task Activate()
    {
        try
        {
            var kit = OutsideServices.SocialKit;
            if (!kit.IsInitialized)
                await kit.Initialize();
            if (kit.IsInitialized)
                kit.ReportActivation();
            else
                Log.Error("Failed to Initialize the Facebook SDK", this);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}
