namespace Korvath;

/// <summary>Says on the button whether one pack is hot or all of them.</summary>
public class HotOfferLabelView : Component
{
    private const float _updateTime = 0.1f;

    public Text label;

    private Pace _updates;
    private bool? _shown;

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(_updateTime) || HotOffer.Instance is not { } offer || offer.IsExtraHotOffer() == _shown)
            return;
        _shown = offer.IsExtraHotOffer();
        LocalizationText.Write(label, () => Localization.Capitals(_shown == true ? MultiLanguages.SUPER : MultiLanguages.HOT));
    }
}
