using Engine.Rendering;

namespace Korvath;

/// <summary>The sign over the settings gives way to a question mark.</summary>
public class SettingsIconViewController : Component
{
    public SpriteRenderer icon;

    [Authored] private float _maxT = 0.5f;

    private float _t;

    protected override void OnUpdate()
    {
        _t -= Time.RealDelta;
        if (_t >= 0)
            return;
        _t = _maxT;
        icon.Enabled = SettingsTutorialZone.Instance.OrNone()?.IsFxVisible != true;
    }
}
