namespace Korvath;

/// <summary>A row of cards that always comes to rest with one of them in the centre. It stands on the element of a scroll view
/// (move="free" inertia="false"), which moves the cards under the finger; all other movement is its own.</summary>
public partial class ScrollRectSnap : Component
{
    private const float SettledShare = 0.7f;

    /// <summary>How fast the measured swing follows the finger.</summary>
    private const float FingerSpeed = 30;
    private const float ShortestFrame = 1e-4f;

    /// <summary>Tells which card is in the centre, and whether it has come to rest there.</summary>
    public BindableEvent<int, bool> onSelectionFocused = new();

    public RectTransform contentPanel;

    /// <summary>Marks the carousel's centre.</summary>
    public RectTransform center;

    [RunTime] public List<RectTransform> scrollingElements = [];
    public int distanceBetweenElements = 400;

    /// <summary>How fast scale and fade follow, a second.</summary>
    public int fadeSpeed = 10;

    /// <summary>What is left of the swing after each fixed step.</summary>
    public float inertiaFadeSpeed = 0.95f;

    /// <summary>A card nearer to the centre than this is drawn into it, in canvas units. More than half the distance
    /// of two cards leaves no place between them where the carousel could stop.</summary>
    public float lerpDistance = 10;

    public float lerpSpeed = 10;

    /// <summary>For the first and the last card, and for one that was asked for.</summary>
    public float endPointLerpSpeed = 5;

    /// <summary>Canvas units in a fixed step: a faster row runs on past the next card.</summary>
    public float inertiaStopLimit = 10;

    /// <summary>The card in the centre after a layout. Set it before the cards are handed over.</summary>
    public int startElementId;

    /// <summary>Behind the last card comes the first again.</summary>
    public bool endlessScrolling;

    public float selectedScale = 1;
    public float unselectedScale = 1;

    private readonly List<FadeEffect?> _fadingEffects = [];
    private float[] _distances = [];
    private float[] _distanceRepositions = [];
    private Canvas? _canvas;
    private float _closestElementDistance;
    private bool _dragging;
    private int _previousElementsCount = -1;
    private int _closestToCenterElementId;
    private bool _needSearchNearestElement = true;
    private bool _isGoingToElement;
    private bool _prevFocusValue;
    private float _lastPlace;
    private float _swing; // canvas units in a fixed step, however long the frames are
    private int _selectedElement = -1;

    private bool IsAtEnd => _closestToCenterElementId == 0 || _closestToCenterElementId == scrollingElements.Count - 1;

    /// <summary>Fast enough to run on past the card in the centre, and there is another one that way.</summary>
    private bool IsSwinging => MathF.Abs(_swing) > inertiaStopLimit && CanStep(-MathF.Sign(_swing));

    public bool CanScroll() => scrollingElements.Count > 0;

    public void AddElementToScroll(RectTransform element)
    {
        scrollingElements.Add(element);
        Arrange();
    }

    public void RemoveElementFromScroll(RectTransform element, bool destroyGameobject)
    {
        if (!scrollingElements.Remove(element))
            return;
        if (destroyGameobject)
            Destroy(element.GameObject);
        Arrange();
    }

    /// <summary>An empty list changes nothing. With <paramref name="overWrite"/> the old cards are let go, not destroyed.</summary>
    public void AddElementListToScroll(List<RectTransform> elements, bool overWrite)
    {
        if (elements is null || elements.Count == 0)
            return;
        if (overWrite)
            scrollingElements.Clear();
        scrollingElements.AddRange(elements);
        Arrange();
    }

    public void ClearScroll(bool destroyGameobjects)
    {
        if (destroyGameobjects)
            foreach (var element in scrollingElements)
                if (element.Exists())
                    Destroy(element.GameObject);
        scrollingElements.Clear();
        Arrange();
    }

    /// <summary>The nearest card there is for this number; none in an empty carousel.</summary>
    public RectTransform? GetElement(int id) => CanScroll() ? scrollingElements[Math.Clamp(id, 0, scrollingElements.Count - 1)] : null;

    /// <summary>Glides to a card, or stands there at once if forced. The player's next drag ends it.</summary>
    public void GoToElement(int elementId, bool forced)
    {
        if (!CanScroll())
            return;
        _needSearchNearestElement = false;
        _closestToCenterElementId = Math.Clamp(elementId, 0, scrollingElements.Count - 1);
        if (forced)
        {
            CentreAtOnce(_closestToCenterElementId);
            SendSelectionEvent(_closestToCenterElementId, true);
        }
        else
        {
            _isGoingToElement = true;
        }
    }

    /// <summary>An element that is no card of this carousel means the one in the centre.</summary>
    public void GoToElement(RectTransform targetElement, bool forced)
    {
        var id = scrollingElements.IndexOf(targetElement);
        GoToElement(id < 0 ? _closestToCenterElementId : id, forced);
    }

    /// <summary>There is a card on this side of the one in the centre.</summary>
    public bool CanStep(int way) => _closestToCenterElementId + way >= 0 && _closestToCenterElementId + way < scrollingElements.Count;

    /// <summary>Glides on by so many cards, up to the last.</summary>
    public void Step(int way) => GoToElement(_closestToCenterElementId + way, false);

    public void SendSelectionEvent(int currentElementId, bool isFocused) => onSelectionFocused.Raise(currentElementId, isFocused);

    public void StopDrag()
    {
        _dragging = false;
        Log.Info("stop SCROLL dragging", this);
    }

    protected override void OnCreated() => GetComponent<Scroll>()!.WheelStep = 0;

    protected override void OnEnabled() => _canvas = GetComponentAbove<Canvas>(withHidden: true);

    protected override void OnDisabled() => _dragging = false;

    protected override void OnUpdate()
    {
        if (!CanScroll())
            return;
        if (scrollingElements.Count != _previousElementsCount)
            Arrange();
        MeasureDistances();
        FindCentred();
        ScaleAndFade();
        if (_dragging || _dragEndFrame == Time.Frame)
            MeasureSwing();
        if (!_dragging)
            GlideOrCoast(-scrollingElements[_closestToCenterElementId].AnchoredPosition.X);
        _lastPlace = contentPanel.AnchoredPosition.X;
    }

    protected override void OnFixedUpdate()
    {
        if (CanScroll())
            ReportFocus();
    }

    private void ReportFocus()
    {
        var isFocused = _closestElementDistance < lerpDistance * SettledShare;
        if (isFocused == _prevFocusValue && _closestToCenterElementId == _selectedElement)
            return;
        (_prevFocusValue, _selectedElement) = (isFocused, _closestToCenterElementId);
        SendSelectionEvent(_closestToCenterElementId, isFocused);
    }

    private void Arrange()
    {
        _previousElementsCount = scrollingElements.Count;
        _fadingEffects.Clear();
        for (var i = 0; i < scrollingElements.Count; i++)
        {
            var card = scrollingElements[i];
            card.AnchoredPosition = new Vector2(i * distanceBetweenElements, 0);
            card.LocalScale = new Vector3(unselectedScale);
            var effect = card.GameObject.GetComponent<FadeEffect>();
            effect?.SetValue(0, true);
            _fadingEffects.Add(effect);
        }
        if (!CanScroll())
            return;

        if (_distances.Length != scrollingElements.Count)
            (_distances, _distanceRepositions) = (new float[scrollingElements.Count], new float[scrollingElements.Count]);
        _closestToCenterElementId = Math.Clamp(_closestToCenterElementId, 0, scrollingElements.Count - 1);
        CentreAtOnce(Math.Clamp(startElementId, 0, scrollingElements.Count - 1));
    }

    private void CentreAtOnce(int card) =>
        contentPanel.AnchoredPosition = contentPanel.AnchoredPosition with { X = -scrollingElements[card].AnchoredPosition.X };

    private void MeasureDistances()
    {
        var middle = center.Position.X;
        var scale = _canvas.OrNone()?.ScaleFactor ?? 1;
        for (var i = 0; i < scrollingElements.Count; i++)
        {
            _distanceRepositions[i] = (middle - scrollingElements[i].Position.X) / scale;
            _distances[i] = MathF.Abs(_distanceRepositions[i]);
            if (endlessScrolling)
                Wrap(scrollingElements[i], _distanceRepositions[i], Screen.Width / scale);
        }
    }

    /// <summary>What has left the screen on one side comes in on the other.</summary>
    private void Wrap(RectTransform card, float way, float screenWidth)
    {
        if (MathF.Abs(way) > screenWidth)
            card.AnchoredPosition += new Vector2(MathF.Sign(way) * scrollingElements.Count * distanceBetweenElements, 0);
    }

    private void FindCentred()
    {
        if (_needSearchNearestElement)
            for (var i = 0; i < _distances.Length; i++)
                if (i == 0 || _distances[i] <= _distances[_closestToCenterElementId])
                    _closestToCenterElementId = i; // among equals the last one
        _closestElementDistance = _distances[_closestToCenterElementId];
    }

    private void ScaleAndFade()
    {
        var share = Time.Share(fadeSpeed);
        for (var i = 0; i < scrollingElements.Count; i++)
        {
            var isSelected = _prevFocusValue && i == _closestToCenterElementId;
            var card = scrollingElements[i];
            card.LocalScale = Vector3.Lerp(card.LocalScale, new Vector3(isSelected ? selectedScale : unselectedScale), share);
            if (_fadingEffects[i] is { } effect && effect.Exists())
                effect.SetValue(float.Lerp(effect.GetValue(), isSelected ? 1 : 0, share), false);
        }
    }

    /// <summary>The finger leaves within a frame, so that its way there tells only of a faster swing. A quick one has no other frame.</summary>
    private void MeasureSwing()
    {
        var swing = (contentPanel.AnchoredPosition.X - _lastPlace) * Time.FixedStep / Math.Max(Time.RealDelta, ShortestFrame);
        if (_dragging || MathF.Abs(swing) > MathF.Abs(_swing))
            _swing += (swing - _swing) * Time.Share(FingerSpeed);
    }

    private void GlideOrCoast(float targetX)
    {
        var isNear = _closestElementDistance < lerpDistance;
        if (isNear)
            _isGoingToElement = false;
        var isDrawn = IsAtEnd || _isGoingToElement;
        var place = contentPanel.AnchoredPosition;
        if (!_needSearchNearestElement || !IsSwinging && (isDrawn || isNear)) // who has asked for a card gets it, however fast the row runs
        {
            _swing = 0;
            var share = Time.Share(isDrawn ? endPointLerpSpeed : lerpSpeed);
            contentPanel.AnchoredPosition = place with { X = float.Lerp(place.X, targetX, share) };
        }
        else
        {
            contentPanel.AnchoredPosition = place with { X = place.X + Coast(Time.Delta / Time.FixedStep) };
        }
    }

    /// <summary>How far the row runs on in so many steps, while its swing fades.</summary>
    private float Coast(float steps)
    {
        var before = _swing;
        _swing *= MathF.Pow(inertiaFadeSpeed, steps);
        return (before + _swing) / 2 * steps;
    }
}
