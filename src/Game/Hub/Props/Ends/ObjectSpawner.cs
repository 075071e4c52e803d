namespace Korvath;

/// <summary>Spare: what comes and goes is pooled. Makes another copy of something every so many seconds.</summary>
public class ObjectSpawner : Component
{
    public GameObject template;
    public float delay = 1;

    private Pace _copies;

    protected override void OnUpdate()
    {
        if (_copies.IsDue(delay))
            template.Copy(Transform.Position, Transform.Rotation);
    }
}
