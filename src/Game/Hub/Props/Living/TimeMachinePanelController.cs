using System.Globalization;
using Engine.Rendering;

namespace Korvath;

/// <summary>The date display of the time machine: random dates, until somebody leaves with it.</summary>
public class TimeMachinePanelController : Component
{
    private const float SearchTime = 0.8f;
    private const float SearchStep = 0.06f;

    private static readonly DateTime From = new(1, 1, 1);
    private static readonly DateTime To = new(9999, 12, 30);

    public WorldText monthText;
    public WorldText dayText;
    public WorldText yearText;
    public WorldText hourText;
    public WorldText minuteText;
    public ColorImageItem amItem = new();
    public ColorImageItem pmItem = new();
    public float generationDelayMin = 1;
    public float generationDelayMax = 3;

    private double _nextDate;

    private static int YearOfGoal => LocationLoadManager.Instance.OrNone()?.Goal?.year ?? 0;

    public void Show(DateTime date)
    {
        monthText.Content = date.ToString("MMM", CultureInfo.InvariantCulture).ToUpperInvariant();
        dayText.Content = date.ToString("dd", CultureInfo.InvariantCulture);
        yearText.Content = date.ToString("yyyy", CultureInfo.InvariantCulture);
        hourText.Content = (date.Hour % 12).ToString("00", CultureInfo.InvariantCulture);
        minuteText.Content = date.ToString("mm", CultureInfo.InvariantCulture);
        amItem.Show(date.Hour < 12);
        pmItem.Show(date.Hour >= 12);
    }

    /// <summary>Hidden with the hub, it begins anew with it.</summary>
    protected override void OnEnabled() => StartRoutine(ShowDates());

    private IEnumerator<Wait> ShowDates()
    {
        while (true)
        {
            Show(Draw(From, To));
            _nextDate = Time.Now + Chance.Range(generationDelayMin, generationDelayMax);
            yield return Wait.Until(() => Time.Now >= _nextDate || YearOfGoal > 0);
            if (YearOfGoal == 0)
                continue;
            for (var end = Time.Now + SearchTime; Time.Now < end;)
            {
                Show(Draw(From, To));
                yield return Wait.Seconds(SearchStep);
            }
            if (YearOfGoal is > 0 and var year)
                Show(Draw(new DateTime(year, 1, 1), new DateTime(year, 12, 31)));
            yield return Wait.Until(static () => YearOfGoal == 0);
        }
    }

    private static DateTime Draw(DateTime from, DateTime to) => from + (to - from) * Chance.Source.NextDouble();

    /// <summary>A lamp that is on or off.</summary>
    public class ColorImageItem
    {
        public SpriteRenderer image;
        public Vector4 activeColor = Vector4.One;
        public Vector4 inactiveColor = new(1, 1, 1, 0.2f);

        public void Show(bool isActive) => image.Colour = isActive ? activeColor : inactiveColor;
    }
}
