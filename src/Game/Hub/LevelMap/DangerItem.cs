namespace Korvath;

/// <summary>Tells with skulls how dangerous a level is for this player.</summary>
public class DangerItem
{
    /// <summary>Behind the skulls.</summary>
    public Image sub;

    public Rows<Image> skulls;
    public List<DangerLevelItem> dangerClasses = [];

    public void SetView(int level)
    {
        if (dangerClasses.Find(item => item.level == level) is not { } danger)
            return;
        sub.SpriteName = danger.subSpriteName;
        skulls.Show(danger.skullIconsCount);
    }

    /// <summary>1, and one more for each threshold above the player's power that the level reaches.</summary>
    public static int GetLevel(float playerPower, float levelPower, List<int> thresholds)
    {
        for (var i = thresholds.Count - 1; i >= 0; i--)
            if (levelPower >= playerPower + playerPower / 100 * thresholds[i])
                return i + 1;
        return 1;
    }

    public class DangerLevelItem
    {
        public int level;
        [SpriteKey] public string subSpriteName = "";
        public int skullIconsCount;
    }
}
