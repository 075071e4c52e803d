namespace Korvath;

/// <summary>Cards that run past the mark in the middle. The one that leaves at the left comes in again at the right, with another prize on it.</summary>
public class LuckyWheelStrip : Component
{
    /// <summary>How bright cards are that run too fast to be read. Bright ones would make half of the picture flicker eight times a second, which can bring on a fit.</summary>
    private const float RacingAlpha = 0.45f;

    private const float TimeToDim = 0.2f;

    /// <summary>The pattern of a card.</summary>
    public Rows<LuckyWheelViewItem> donorViewItem;

    public RectTransform contentRoot;
    public AlphaGroup cards;
    public int totalElementsInScroll = 5;

    /// <summary>From one card to the next.</summary>
    public float elementOffset = 500;

    /// <summary>A prize stops at most so far beside the mark.</summary>
    public float winningCardOffset = 50;

    /// <summary>At an even pace.</summary>
    public AnimationItem startAnimation = new();

    /// <summary>Slower and slower.</summary>
    public AnimationItem endAnimation = new();

    private List<RewardItemAsset> _selectedDataList = [];
    private int _leftmost;
    private int _curId;
    private float _rest;

    /// <summary>A card has passed the mark.</summary>
    public Action? OnPassed { get; set; }

    /// <summary>The card that got the last prize of the list.</summary>
    public LuckyWheelViewItem? Winner { get; private set; }

    /// <summary>So many cards pass until the last prize stands in the middle.</summary>
    public int Length => startAnimation.scrollingElementsCount + endAnimation.scrollingElementsCount - totalElementsInScroll / 2;

    private int Half => totalElementsInScroll / 2;

    private float PlaceOfLeftmost => donorViewItem[_leftmost].Rect.AnchoredPosition.X + contentRoot.AnchoredPosition.X;

    /// <summary>Lays out the cards that one sees at rest.</summary>
    public void Fill(List<RewardItemAsset> prizes)
    {
        donorViewItem.Show(2 * Half + 1, (card, place) =>
        {
            card.Rect.AnchoredPosition = new Vector2((place - Half) * elementOffset, 0);
            card.SetView(prizes[place]);
        });
        _rest = contentRoot.AnchoredPosition.X;
    }

    /// <summary>Runs until the last of these prizes stands in the middle; the first one is in sight already.</summary>
    public IEnumerator<Wait> Run(List<RewardItemAsset> prizes, Action onSlow)
    {
        (_selectedDataList, _curId, Winner) = (prizes, 0, null);
        var middle = _rest - elementOffset * startAnimation.scrollingElementsCount;
        _rest = middle - elementOffset * endAnimation.scrollingElementsCount;
        var isThere = false;
        Shine(1, RacingAlpha, TimeToDim);
        Move(startAnimation, middle).OnEnd(() =>
        {
            Shine(RacingAlpha, 1, endAnimation.time / 2);
            onSlow();
            Move(endAnimation, _rest + Chance.Range(-winningCardOffset, winningCardOffset)).OnEnd(() => isThere = true);
        });
        yield return Wait.Until(() => isThere);
    }

    /// <summary>The outermost card leaves first, however many do in a slow frame.</summary>
    protected override void OnLateUpdate()
    {
        if (donorViewItem.Count == 0)
            return;
        while (PlaceOfLeftmost < -elementOffset * donorViewItem.Count / 2)
        {
            var card = donorViewItem[_leftmost];
            card.Rect.AnchoredPosition += new Vector2(elementOffset * donorViewItem.Count, 0);
            _leftmost = (_leftmost + 1) % donorViewItem.Count;
            ChangeElementData(card);
        }
    }

    private void ChangeElementData(LuckyWheelViewItem card)
    {
        _curId = (_curId + 1) % _selectedDataList.Count;
        card.SetView(_selectedDataList[_curId]);
        if (_curId == _selectedDataList.Count - 1)
            Winner = card;
        OnPassed?.Invoke();
    }

    private void Shine(float from, float to, float time) => AppUtilities.AnimateAlpha(cards, from, to, time, 0, EasingType.easeInSine, false);

    private Tween Move(AnimationItem animation, float target) => Tween.Value(contentRoot.GameObject, contentRoot.AnchoredPosition.X, target, animation.time,
        place => contentRoot.AnchoredPosition = contentRoot.AnchoredPosition with { X = place }).Ease(animation.easingType);

    /// <summary>One phase of a spin.</summary>
    public class AnimationItem
    {
        public int scrollingElementsCount;
        public float time;
        public EasingType easingType;
    }
}
