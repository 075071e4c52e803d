namespace Korvath;

/// <summary>A shop's bay at its level.</summary>
public class ShopUpgradableView : AbstractUpgradableView
{
    /// <summary>One for each level from 0 on.</summary>
    [Authored] private List<GameObject> _levelViews = [];

    public override void UpdateView()
    {
        var shown = Math.Min(GetData<ShopUpgradeData>().currentLevelData?.level ?? 0, _levelViews.Count - 1);
        for (var i = 0; i < _levelViews.Count; i++)
            _levelViews[i].SetActive(i == shown);
    }
}
