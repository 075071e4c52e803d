namespace Korvath;

/// <summary>A wide screen shows more of the interface, a narrow one all of it smaller.</summary>
public class CanvasSizeController : Component
{
    [Authored] private Vector2 _defaultReferenceResolution = new(1920, 1080);
    [Authored] private float _defaultAspectRatio = 16f / 9;
    [Authored, OnSameElement] private Canvas _canvasScaler;

    public void UpdateCanvas()
    {
        var relation = Screen.Width / (float)Screen.Height / _defaultAspectRatio;
        _canvasScaler.Match = relation < 1 ? 0 : 1;
        _canvasScaler.ReferenceSize = _defaultReferenceResolution with { X = Math.Max(relation, 1) * _defaultReferenceResolution.X };
    }

    protected override void OnEnabled() => UpdateCanvas();

    protected override void OnUpdate() => UpdateCanvas();
}
