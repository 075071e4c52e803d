using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: the gift machine has no sign of its own. The sign over the gift machine, while there is something to get and no question mark hangs there.</summary>
public class LuckyWheelIconViewController : Component
{
    private const float Pace = 0.5f;

    public SpriteRenderer icon;

    private float _wait;

    protected override void OnUpdate()
    {
        if ((_wait -= Time.RealDelta) > 0)
            return;
        _wait = Pace;
        icon.Enabled = LuckyWheelOffer.IsAnySpinLeft && LuckyWheelTutorialZone.Instance.OrNone()?.IsFxVisible != true;
    }
}
