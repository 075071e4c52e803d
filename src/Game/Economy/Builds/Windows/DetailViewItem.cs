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
    public Image icon;

    /// <summary>Shines while the part waits to be installed.</summary>
    public GameObject particle;

    /// <summary>Which part of the whole it is.</summary>
    [Optional] public GameObject? detailIdSub;
    [Optional] public Text? detailIdText;

    private string _boughtSprite = "";
    private string _openSprite = "";

    public AbstractBuildManager.DetailItem? SourceDetail { get; private set; }

    public void Setup(string boughtSprite, string openSprite) => (_boughtSprite, _openSprite) = (boughtSprite, openSprite);

    public void SetSourceDetail(AbstractBuildManager.DetailItem detail)
    {
        SourceDetail = detail;
        obj.SetActive(true);
        sub.SpriteName = detail.isCollected ? _boughtSprite : _openSprite;
        icon.SpriteName = detail.data.iconSpriteName;
        particle.SetActive(detail is { isCollected: true, isShown: false });
        detailIdSub.OrNone()?.SetActive(detail.data.detailId > 0);
        if (detailIdText.Exists())
            detailIdText.Content = detail.data.detailId.ToString(CultureInfo.InvariantCulture);
    }

    public void Hide()
    {
        SourceDetail = null;
        obj.SetActive(false);
    }
}
