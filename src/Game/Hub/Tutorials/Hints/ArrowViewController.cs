namespace Korvath;

/// <summary>The arrow of a hint, which knocks at the element.</summary>
public class ArrowViewController : AbstractViewController
{
    private const float Knocks = 1.4f; // a second

    /// <summary>The picture's middle, seen from the element's edge, when the tip touches it.</summary>
    public float rest = -62;
    public float way = 26;

    public void SetFlip(bool flipped) => Transform.LocalAngles = new Vector3(0, 0, flipped ? 180 : 0);

    protected override void OnUpdate() =>
        target.LocalPosition = new Vector3(rest - way * MathF.Abs(MathF.Cos((float)Time.RealNow * Knocks * MathF.PI)), 0, 0);
}
