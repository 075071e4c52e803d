namespace Korvath;

/// <summary>What the HUD tells fades while a window dims the game behind it, and until a dead player stands again. What he owns stays in view of a window that shows prices.</summary>
public class HudCurtain : Component
{
    private const float FadeTime = 0.2f;

    public bool isBalance;
    [OnSameElement] public AlphaGroup group;

    protected virtual bool IsCovered => AbstractDialog.all.FindLast(static window => window.IsDimming && window.IsActiveAndEnabled) is { } window
        ? !(isBalance && window.showsBalance)
        : PlayerHealthController.Instance is { isDead: true };

    protected override void OnUpdate()
    {
        var wanted = IsCovered ? 0 : 1;
        if (group.Alpha != wanted)
            group.Alpha += Math.Clamp(wanted - group.Alpha, -Time.RealDelta / FadeTime, Time.RealDelta / FadeTime);
        group.BlocksTouches = wanted == 1;
    }
}
