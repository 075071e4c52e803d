namespace Korvath;

/// <summary>A word between "min" and "max" in the colour of its grade.</summary>
public class RarityLevelItem
{
    public Text text;
    public List<RarityColorItem> rarityColors = [];

    /// <summary>Grades count from 1; 0 reads like 1.</summary>
    public void SetView(int grade)
    {
        if (rarityColors.Find(item => item.rarityIndex == grade) is { } found)
            text.Colour = found.color;
        text.Content = grade switch
        {
            <= 1 => MultiLanguages.MIN,
            2 => MultiLanguages.LOW,
            3 => MultiLanguages.MID,
            4 => MultiLanguages.HIGH,
            _ => MultiLanguages.MAX,
        };
    }

    public class RarityColorItem
    {
        public int rarityIndex;
        public Vector4 color = Vector4.One;
    }
}
