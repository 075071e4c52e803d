using System.Globalization;

namespace Korvath;

/// <summary>The card of one part of a build.</summary>
public class DetailViewItem : Component
{
    /// <summary>Where the gears that it costs fly to.</summary>
    public GameObject flowAnimationTraget;

    /// <summary>All that shows the part.</summary>
    public GameObject obj;

    public Image sub;

    /// <summary>Around the part that the window's button buys or installs.</summary>
    public GameObject frame;

    public Image icon;

    /// <summary>Shines while the part waits to be installed.</summary>
    public GameObject particle;

    public GameObject installedMark;

    /// <summary>Which part of the whole it is.</summary>
    public GameObject detailIdSub;
    public Text detailIdText;

    private string _boughtSprite = "";
    private string _openSprite = "";
    private bool _isNumbered;

    public AbstractBuildManager.DetailItem? SourceDetail { get; private set; }

    public void Setup(string boughtSprite, string openSprite, bool isNumbered) =>
        (_boughtSprite, _openSprite, _isNumbered) = (boughtSprite, openSprite, isNumbered);

    public void SetSourceDetail(AbstractBuildManager.DetailItem detail)
    {
        SourceDetail = detail;
        obj.SetActive(true);
        sub.SpriteName = detail.isCollected ? _boughtSprite : _openSprite;
        icon.SpriteName = detail.data.iconSpriteName;
        particle.SetActive(detail is { isCollected: true, isShown: false });
        installedMark.SetActive(detail.isShown);
        detailIdSub.SetActive(_isNumbered && detail.data.detailId > 0);
        detailIdText.Content = detail.data.detailId.ToString(CultureInfo.InvariantCulture);
    }

    public void Hide()
    {
        SourceDetail = null;
        obj.SetActive(false);
    }
}
