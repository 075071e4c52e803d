namespace Korvath;

/// <summary>A bar with its percentage in words.</summary>
public class ProgressFillTextItem
{
    public Image fill;
    public Text label;

    public void SetProgress(float percent)
    {
        fill.FillAmount = percent / 100;
        label.Content = $"{(int)percent}%";
    }
}
