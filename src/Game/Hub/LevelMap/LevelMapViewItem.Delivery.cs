namespace Korvath;

public partial class LevelMapViewItem
{
    /// <summary>Shows while the scene of an open level is on its way.</summary>
    public GameObject arrivalRoot;

    public Image arrivalRing;

    private bool _isArrived;

    private void ShowPreview()
    {
        _isArrived = locationContainer.canLoadScene;
        if (locationContainer.previewSpriteName is { Length: > 0 } preview)
            levelPreviewImage.SpriteName = preview;
    }

    private void ShowArrival()
    {
        if (!_isArrived && locationContainer.canLoadScene)
            ShowPreview();
        var request = _isArrived ? null : DLC_Manager.Instance.OrNone()?.GetAssetBundleItemByName(locationContainer.assetBundleName)?.request;
        arrivalRoot.SetActive(request is not null);
        if (request is not null)
            arrivalRing.FillAmount = request.Progress;
    }
}
