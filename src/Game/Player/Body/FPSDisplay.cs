namespace Korvath;

/// <summary>Spare: the option "measure" tells what frames cost. Writes the frame rate on the screen.</summary>
public class FPSDisplay : Component
{
    [Authored, OnSameElement] private Text label;

    private float deltaTime;
    private int _shown;

    protected override void OnUpdate()
    {
        deltaTime += (Time.Delta - deltaTime) * 0.1f;
        var rate = deltaTime > 0 ? (int)MathF.Round(1 / deltaTime) : 0;
        if (rate == _shown)
            return;
        _shown = rate;
        label.Content = $"{rate} fps";
    }
}
