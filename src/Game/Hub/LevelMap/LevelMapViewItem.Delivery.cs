namespace Korvath;

// A card is painted from its scene, so one whose scene is still to come shows only an outline.
public partial class LevelMapViewItem
{
    private const string Unknown = "levels/unknown";

    /// <summary>Shows while the scene of an open level is on its way.</summary>
    public GameObject arrivalRoot;

    public Image arrivalRing;

    private bool _isArrived;

    private void ShowPreview()
    {
        _isArrived = locationContainer.canLoadScene;
        if (!_isArrived)
            levelPreviewImage.SpriteName = Unknown;
        else if (locationContainer.levelImageSpriteName.Length > 0)
            levelPreviewImage.SpriteName = locationContainer.levelImageSpriteName;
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
