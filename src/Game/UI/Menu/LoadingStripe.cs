namespace Korvath;

/// <summary>A light that runs along its frame for as long as something is loaded.</summary>
public class LoadingStripe : Component
{
    public float seconds = 1.1f;

    private float _way;

    protected override void OnUpdate()
    {
        _way = (_way + Time.RealDelta / seconds) % 1;
        var frame = Transform.Parent!.GameObject.Rect.Size.X;
        this.Rect.AnchoredPosition = new Vector2(_way * (frame + this.Rect.Size.X) - this.Rect.Size.X, 0);
    }
}
