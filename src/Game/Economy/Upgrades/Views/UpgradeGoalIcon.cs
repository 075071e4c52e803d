using System.Globalization;

namespace Korvath;

public enum EIconState
{
    unachieveable = 0,
    achieveable = 1,
    achieved = 2,
}

/// <summary>The sign of one level over its piece of a bar.</summary>
public class UpgradeGoalIcon : Component
{
    [Authored] private Image _sub;
    [Authored, Optional] private GameObject? _particle;
    [Authored, SpriteKey] private string r_activeSubSprite = "";
    [Authored, SpriteKey] private string r_inactiveSubSprite = "";

    public virtual void Init(AbstractUpgradeLevelData level) { }

    public void SetState(EIconState state)
    {
        _sub.SpriteName = state == EIconState.unachieveable ? r_inactiveSubSprite : r_activeSubSprite;
        _particle.OrNone()?.SetActive(state == EIconState.achieveable);
    }
}

/// <summary>The same with the level's number.</summary>
public class LevelUpgradeGoalIcon : UpgradeGoalIcon
{
    public Text targetLevelText;

    public override void Init(AbstractUpgradeLevelData level)
    {
        if (level is ShopUpgradeLevelData shopLevel)
            targetLevelText.Content = shopLevel.level.ToString(CultureInfo.InvariantCulture);
    }
}
