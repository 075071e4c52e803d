namespace Korvath;

/// <summary>A shiny button with a price on it.</summary>
public class UpgradeButton : ShinyButton
{
    private static readonly Vector4 Pale = new(0.5f, 0.5f, 0.5f, 1);

    public Text costText;

    /// <summary>The sign of what one pays with.</summary>
    public Image detailIcon;

    public void SetCost(int cost) => costText.Content = AppUtilities.FormatMoneyToString(cost);

    public override void SetButtonState(bool active)
    {
        detailIcon.Colour = active ? Vector4.One : Pale;
        base.SetButtonState(active);
    }
}
