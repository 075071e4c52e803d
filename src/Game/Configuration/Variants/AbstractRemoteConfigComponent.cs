namespace Korvath;

/// <summary>Puts the variant of one remote key into a piece of the interface: as soon as the values are there, and again when they were first fetched online.</summary>
public abstract class AbstractRemoteConfigComponent : Component
{
    public string parameterKey = "";

    protected string? Subject => RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_String(parameterKey);

    public static bool IsKeyValid(string? key) => !string.IsNullOrWhiteSpace(key);

    protected abstract void UpdateView();

    protected override void OnStarted() => StartRoutine(Begin());

    protected override void OnDestroyed() => RemoteConfigManager.onFetched.Remove(UpdateView);

    protected void Tell(string fault) => Log.Warning($"{GetType().Name}.UpdateView() error: {fault}", this);

    private IEnumerator<Wait> Begin()
    {
        if (RemoteConfigManager.Instance is not { } manager)
        {
            Log.Warning("AbstractRemoteConfigComponent.Start() error: RemoteConfigManager.Instance is null", this);
            yield break;
        }
        if (!manager.isDebugMode)
        {
            while (manager.Exists() && !manager.IsLoaded)
                yield return Wait.Frame;
            if (!manager.Exists())
                yield break;
            RemoteConfigManager.onFetched.Add(UpdateView);
        }
        UpdateView();
    }
}
