using Engine.Rendering;
using Korvath.Storage;

namespace Korvath;

/// <summary>The finished cannon glows from the end of its film on.</summary>
public class CannonMaterialsViewController : Component
{
    private const string Glow = "_EmissionIntensity";

    public GameObject rootObject;
    public bool enableOnStart;

    private List<Renderer> _renderers = [];
    private bool _isOn;

    private static StoredBool WasFilmShown => PlayerLocalDataController.Instance.CannonBuildFinishCutsceneShowed;

    private static bool IsFinished => CannonBuildManager.Instance.OrNone()?.IsBuildFinished() == true;

    protected override void OnStarted()
    {
        _renderers = [.. rootObject.GetComponentsBelow<Renderer>(withHidden: true)];
        Switch(enableOnStart);
        if (IsFinished)
            WasFilmShown.Value = true;
    }

    protected override void OnUpdate()
    {
        var isWanted = IsFinished && WasFilmShown.Value;
        if (isWanted != _isOn)
            Switch(isWanted);
    }

    private void Switch(bool on)
    {
        _isOn = on;
        foreach (var renderer in _renderers)
            renderer.Material?.SetNumber(Glow, on ? 1 : 0);
    }
}
