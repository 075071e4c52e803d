using Engine.Rendering;

namespace Korvath;

/// <summary>Marks the camera that draws hands and weapons; they hang below it.</summary>
public class WeaponCamera : Component
{
    private static WeaponCamera? _instance;
    private Camera? _camera;

    /// <summary>Found also while the dead player's hands are hidden.</summary>
    public static WeaponCamera? Instance
    {
        get
        {
            if (!_instance.Exists())
                _instance = GameObject.FindFirst<WeaponCamera>() ?? GameObject.FindAllWithHidden<WeaponCamera>().FirstOrDefault();
            return _instance;
        }
    }

    public Camera? Camera => _camera ??= GetComponent<Camera>();

    /// <summary>Ends aiming at once, also for a view whose hands are gone.</summary>
    public void Widen(float fieldOfView)
    {
        Camera?.FieldOfView = fieldOfView;
        NarrowWorld();
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnLateUpdate() => NarrowWorld();

    /// <summary>The world narrows with the weapon: aiming brings the target nearer, and shots start where the barrel is seen. In a film it isn't his view.</summary>
    private void NarrowWorld()
    {
        if (Camera is { Enabled: true } own && Engine.Rendering.Camera.Main is { } world)
            world.FieldOfView = own.FieldOfView;
    }
}
