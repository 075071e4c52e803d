namespace Korvath;

/// <summary>A button beside a carousel that moves it by a card. It shows while there is one more on its side.</summary>
public class CarouselArrow : Component
{
    /// <summary>-1 for the left side, 1 for the right one.</summary>
    public int way = 1;

    public ScrollRectSnap carousel;
    [OnSameElement] public Button button;
    [OnSameElement] public AlphaGroup group;

    protected override void OnCreated() => button.Clicked.Add(() => carousel.Step(way));

    protected override void OnEnabled() => Show();

    protected override void OnUpdate() => Show();

    private void Show() => group.Alpha = carousel.CanStep(way) ? 1 : 0;
}
