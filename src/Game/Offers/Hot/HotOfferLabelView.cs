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
        if (!_updates.IsDue(_updateTime) || HotOffer.Instance is not { } offer || offer.IsExtraHotOffer() is var isExtra && isExtra == _shown)
            return;
        _shown = isExtra;
        LocalizationText.Write(label, () => Localization.Capitals(isExtra ? MultiLanguages.SUPER : MultiLanguages.HOT));
    }
}
