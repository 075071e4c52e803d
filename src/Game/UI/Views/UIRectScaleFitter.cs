namespace Korvath;

/// <summary>Spare: elements keep their places by "at". Gives its element another scale on screens that are nearly square.</summary>
public class UIRectScaleFitter : Component
{
    public Vector3 standardSize = Vector3.One;
    public Vector3 scaleSize = Vector3.One;

    [Authored] private float _defaultAspectRatio = 1.4f;

    public void UpdateSize() => Transform.LocalScale = Screen.Width / (float)Screen.Height < _defaultAspectRatio ? scaleSize : standardSize;

    protected override void OnEnabled() => UpdateSize();

    protected override void OnUpdate() => UpdateSize();
}
