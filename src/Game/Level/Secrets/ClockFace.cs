using Engine.Rendering;

namespace Korvath;

/// <summary>A clock on a wall that counts down in hours, minutes and seconds, and is dark while there is nothing to wait for.</summary>
public class ClockFace : Component
{
    private const int Dark = -1;

    /// <summary>Two for each, hours first.</summary>
    public List<SpriteRenderer> digits = [];

    /// <summary>The pictures of 0 to 9.</summary>
    public List<Texture> numerals = [];

    private int _shown = int.MinValue;

    public void Show(int seconds)
    {
        if (seconds == _shown)
            return;
        _shown = seconds;
        GameObject.SetActive(seconds != Dark);
        if (seconds == Dark)
            return;
        Write(0, seconds / 3600 % 24); // whole days aren't shown
        Write(1, seconds / 60 % 60);
        Write(2, seconds % 60);
    }

    public void Clear() => Show(Dark);

    private void Write(int pair, int number)
    {
        digits[2 * pair].Picture = numerals[number / 10];
        digits[2 * pair + 1].Picture = numerals[number % 10];
    }
}
