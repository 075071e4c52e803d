using System.Globalization;

namespace Korvath;

/// <summary>A shop with the number of a level.</summary>
public class ShopUpgradeLevelItemView : Component
{
    public SelectableImage sub = new();
    public Text nameText;
    public Text countText;

    public void Show(string name, int level, bool isSelected)
    {
        sub.SetSprite(isSelected);
        nameText.Content = name;
        countText.Content = level.ToString(CultureInfo.InvariantCulture);
    }
}
