namespace Korvath;

/// <summary>A zone of the base in its style, or in one that the player looks at before he buys it.</summary>
public class ZoneBaseUpgradableView : AbstractUpgradableView
{
    /// <summary>One for each style.</summary>
    public List<ObjectListItem> levelViews = [];

    private int _currentViewId;

    private ZoneBaseUpgradeData Data => GetData<ZoneBaseUpgradeData>();

    private ZoneBaseUpgradeLevelData? Installed => Data.GetUpgradeData(Data.GetInstalledUpgrade());

    public override void UpdateView() => Show((int)((Data.currentLevelData ?? Installed)?.type ?? 0));

    /// <summary>Shows the installed style again, also if a change is still under way.</summary>
    public void ResetView()
    {
        Data.currentLevelData = Data.installedLevelData;
        UpdateView();
    }

    /// <summary>One style after another.</summary>
    public void SetNextView()
    {
        Show(_currentViewId);
        _currentViewId = (_currentViewId + 1) % Math.Max(1, levelViews.Count);
    }

    protected override void OnStarted()
    {
        Data.currentLevelData = Data.installedLevelData = Installed;
        base.OnStarted();
        Data.onStateChanged.Add(UpdateView);
        ZoneBaseUpgradeView.onStateReset.Add(ResetView);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Data.onStateChanged.Remove(UpdateView);
        ZoneBaseUpgradeView.onStateReset.Remove(ResetView);
    }

    private void Show(int style)
    {
        for (var i = 0; i < levelViews.Count; i++)
            foreach (var shown in levelViews[i].objs)
                shown.OrNone()?.SetActive(i == Math.Min(style, levelViews.Count - 1));
    }

    public class ObjectListItem
    {
        public List<GameObject> objs = [];
    }
}
