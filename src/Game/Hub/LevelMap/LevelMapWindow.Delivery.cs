namespace Korvath;

// Some levels' scenes come while one plays.
public partial class LevelMapWindow
{
    public DLCDownloadButton dlcDownloadButton;

    /// <summary>Lets the button speak of the chosen level; it stands where one would enter.</summary>
    public void UpdateDLCDownloadButton(bool isLevelOpened)
    {
        if (!_selectedItem.Exists())
            return;
        dlcDownloadButton.SetAssetBundleItem(_selectedItem.locationContainer);
        dlcDownloadButton.SetLevelOpened(isLevelOpened);
        enterButton.button.GameObject.SetActive(!isLevelOpened || _selectedItem.locationContainer.canLoadScene);
    }

    protected override void OnDestroyed()
    {
        if (_hasTurned && _shown is { } group && IsOpen(group) && (_isEntering || !forceTimeShiftingMode)) // who only passes the time machine has chosen nothing
            (startLocationGroupType, _isHisChoice) = (group, !forceTimeShiftingMode);
        DLC_Unpacker.Instance.OrNone()?.onSceneDlcLoaded.Remove(OnSceneArrived);
        base.OnDestroyed();
    }

    private void OnSceneArrived(string bundle) => UpdateView();
}
