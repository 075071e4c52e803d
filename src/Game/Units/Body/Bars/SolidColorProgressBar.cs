using System.Globalization;

namespace Korvath;

/// <summary>A bar of one colour whose width shows a number.</summary>
public class SolidColorProgressBar : Component
{
    public RectTransform ProgressBarImage;
    public Image progressBarColorImage;
    public Text Text;
    public float MaxWidth = 140;
    public float MaxValue = 100;

    private float _progress = 100;

    public float Progress
    {
        get => _progress;
        set
        {
            if (_progress == value)
                return;
            _progress = value;
            Redraw();
        }
    }

    public void Redraw()
    {
        ProgressBarImage.Size = ProgressBarImage.Size with { X = Progress * MaxWidth / MaxValue };
        Text.Content = MathF.Round(Progress).ToString(CultureInfo.InvariantCulture);
    }

    public void SetColor(Vector4 color) => progressBarColorImage.Colour = color;
}
