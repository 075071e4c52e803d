namespace Korvath;

/// <summary>Arcs around the crosshair that blink with the warning, each on the side of somebody who threatens the player.</summary>
public class AlertDirectionView : Component
{
    /// <summary>Canvas units from the crosshair.</summary>
    public float radius = 140;

    /// <summary>One for each threat that is shown at the same time.</summary>
    public List<Image> arc = [];

    /// <summary>Metres within which a threat gets no arc: a warning that the player raises himself, as in a crowd, has no side.</summary>
    private const float Nearest = 0.5f;

    /// <summary>After the view has turned.</summary>
    protected override void OnLateUpdate()
    {
        var shown = 0;
        if (FP_CameraLook.Instance.OrNone()?.Transform is { } eye && ProjectileAlertView.Instance.OrNone() is { } alert)
            foreach (var threat in alert.LitThreats)
                if (shown < arc.Count && Vector3.Distance(threat.Transform.Position with { Y = eye.Position.Y }, eye.Position) > Nearest)
                    CrosshairArc.Point(arc[shown++], threat.Transform.Position, eye, radius);
        for (var i = 0; i < arc.Count; i++)
            arc[i].Enabled = i < shown;
    }
}
