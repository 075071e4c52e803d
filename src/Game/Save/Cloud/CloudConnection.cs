namespace Korvath;

/// <summary>Finds out once whether this device can use the cloud at all; everything that needs the cloud awaits it.</summary>
public class CloudConnection : Singleton<CloudConnection>
{
    private Task<bool>? _check;

    /// <summary>A failed check is made anew by the next who asks.</summary>
    public static Task<bool> CheckConnectionAsync() => Instance?.Check() ?? Task.FromResult(false);

    protected override void AwakeSingleton() { }

    protected override void OnDisabled() => _check = null;

    private Task<bool> Check()
    {
        if (_check is null or { IsCompletedSuccessfully: true, Result: false })
            _check = CanReachCloud();
        return _check;
    }

    private static async Task<bool> CanReachCloud()
    {
        try
        {
            await CloudServices.Database.Read("version");
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"The cloud can't be used: {error.Message}");
            return false;
        }
    }
}
