namespace Korvath;

/// <summary>A piece for each level of a shop: those it has, and how far the player's money would reach.</summary>
public class UpgradeProgressBar : Component
{
    [Authored] private FillingBar _fillingBar;
    [Authored] private Rows<UpgradeGoalIcon> _goals;

    private ShopUpgradeData? _upgradeData;

    public void Init(ShopUpgradeData data)
    {
        _upgradeData = data;
        var levels = data.levelsData;
        _fillingBar.SetItemsNum(levels.Count);
        _goals.Show(levels.Count, (goal, i) =>
        {
            FillingBar.StandAt(goal.Rect, (i + 1f) / levels.Count);
            goal.Init(levels[i]);
        });
        UpdateView();
    }

    public void UpdateView()
    {
        if (_upgradeData is not { } data)
            return;
        var unlocked = data.GetUnlockedLevel();
        var money = (float)PlayerDataManager.Data.Money;
        _fillingBar.SetProgress(0);
        _fillingBar.SetPossibleProgress(0);
        for (var i = 0; i < data.levelsData.Count; i++)
        {
            var level = data.levelsData[i];
            if (level.level > unlocked)
            {
                if (money > 0 && level.cost > 0)
                    _fillingBar.SetPossibleProgress(i, money / level.cost);
                money = Math.Max(money - level.cost, 0);
                _goals[i].SetState(EIconState.unachieveable);
                continue;
            }
            _fillingBar.SetProgress(i, 1);
            _goals[i].SetState(level.level == unlocked && !data.IsUpgradeInstalled ? EIconState.achieveable : EIconState.achieved);
        }
    }

    public void FillItem(int itemIndex) => _fillingBar.SetProgressAnimated(itemIndex, 1);
}
