using Engine.Rendering;

namespace Korvath;

/// <summary>Lets a weapon that is put away drop out of view with its hands. The next one is still below it meanwhile, so nobody waits for this.</summary>
public class LeavingWeapon : Component
{
    private const float Seconds = 0.1f;
    private const float Depth = 0.3f;
    private const float Tilt = 10;

    [OnSameElement] public StillRenderer picture;
    public GameObject hands;

    private float _age = Seconds;

    public static LeavingWeapon? Instance => SceneInstance<LeavingWeapon>.Get();

    /// <summary>While it is still in hand.</summary>
    public void Drop(GameObject weapon)
    {
        Show(0);
        picture.Clear();
        picture.Take(hands);
        picture.Take(weapon);
        _age = 0;
    }

    protected override void OnUpdate()
    {
        if (_age >= Seconds)
            return;
        _age += Time.Delta;
        Show(_age / Seconds);
        if (_age >= Seconds)
            picture.Clear();
    }

    protected override void OnDisabled()
    {
        _age = Seconds;
        picture.Clear();
    }

    private void Show(float part)
    {
        Transform.LocalPosition = new Vector3(0, -Depth * part * part, 0);
        Transform.LocalAngles = new Vector3(Tilt * part, 0, 0);
    }
}
