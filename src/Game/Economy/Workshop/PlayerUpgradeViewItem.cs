using System.Globalization;

namespace Korvath;

/// <summary>The card of something that makes the player stronger for good.</summary>
public abstract class PlayerUpgradeViewItem : AbstractWorkshopViewItem
{
    public GameObject addRoot;
    public Text addText;

    /// <summary>The points that it brings.</summary>
    protected abstract int Points { get; }

    protected override string Gain => $"+{Points}";

    protected override void UpdateCounter()
    {
        addRoot.SetActive(true);
        addText.Content = Points.ToString(CultureInfo.InvariantCulture);
    }
}
