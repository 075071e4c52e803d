namespace Korvath;

/// <summary>Who sells here stands beside the carousel where there is no card, and looks at the goods.</summary>
public class Merchant : Component
{
    private const float TimeToCome = 0.25f;
    private const float TurnToGoods = 22; // degrees

    public ScrollRectSnap carousel;
    [OnSameElement] public AlphaGroup group;
    public GameObject figure;

    /// <summary>How far from the middle he stands.</summary>
    public float aside = 650;

    private int _side;

    private int FreeSide => !carousel.CanStep(-1) ? -1 : !carousel.CanStep(1) ? 1 : 0;

    protected override void OnEnabled() => group.Alpha = 0;

    protected override void OnUpdate()
    {
        var free = FreeSide;
        if (group.Alpha == 0 && free != 0)
            Stand(free);
        var isComing = free != 0 && free == _side;
        group.Alpha = Math.Clamp(group.Alpha + (isComing ? 1 : -1) * Time.RealDelta / TimeToCome, 0, 1);
    }

    private void Stand(int side)
    {
        _side = side;
        this.Rect.AnchoredPosition = this.Rect.AnchoredPosition with { X = side * aside };
        figure.Transform.LocalAngles = new Vector3(0, 180 + side * TurnToGoods, 0);
    }
}
