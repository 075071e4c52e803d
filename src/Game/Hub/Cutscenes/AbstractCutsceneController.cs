namespace Korvath;

/// <summary>Whoever shows scripted scenes. While one runs, the player neither walks nor looks.</summary>
public abstract partial class AbstractCutsceneController : Component
{
    private static AbstractCutsceneController? _showing;

    /// <summary>A scene runs; it ends with its controller at the latest.</summary>
    public static bool isCutsceneNow => _showing.Exists();

    /// <summary>None while no scene runs.</summary>
    public static string? currentCutsceneTag => _showing.OrNone()?.GetCutsceneTag();

    protected virtual string? GetCutsceneTag() => null;

    protected void SetShowing(bool isShowing) => _showing = isShowing ? this : null;
}
