namespace Korvath;

/// <summary>One streak of light that flies where a bullet went.</summary>
public class BulletTrace : Component
{
    [RunTime] public BindableEvent<BulletTrace> onMoveComplete = new();
    [OnSameElement] public Effects.AbstractFX traceFX;
    public float speed = 100;

    private Vector3 _from;
    private Vector3 _to;
    private float _share = 1;
    private float _step;
    private bool _isAtBarrel;

    public void Move(Vector3 from, Vector3 to)
    {
        (_from, _to, _share, _isAtBarrel) = (from, to, 0, true);
        _step = speed / Math.Max(0.01f, Vector3.Distance(from, to));
        Transform.Position = from;
        traceFX.Show();
    }

    protected override void OnCreated() => traceFX.Hide();

    protected override void OnLateUpdate()
    {
        // The streak begins where the bullet does, so it stays there for one frame.
        if (_share >= 1 || _isAtBarrel)
        {
            _isAtBarrel = false;
            return;
        }
        _share = Math.Min(1, _share + _step * Time.Delta);
        Transform.Position = Vector3.Lerp(_from, _to, _share);
        if (_share < 1)
            return;
        traceFX.Hide();
        onMoveComplete.Raise(this);
    }
}
