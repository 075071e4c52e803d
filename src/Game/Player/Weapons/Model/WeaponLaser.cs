using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>A line of light from the weapon to what it points at.</summary>
public class WeaponLaser : AbstractWeaponFeature
{
    /// <summary>From the weapon's end forward; its second point moves.</summary>
    public LineRenderer lineRenderer;
    public float maxLenght = 50;
    public GameObject laserDot;

    /// <summary>Keeps the dot out of the surface.</summary>
    public float dotNormalOffset = 0.002f;
    public bool isActive = true;

    /// <summary>Further away than this many metres it is drawn larger, or nobody would see it.</summary>
    public float dotDistance = 8;

    private AbstractWeapon? _weapon;

    /// <summary>The camera of the hands sees no further than ten metres and draws over everything, so the world's camera draws it.</summary>
    public override void Init(AbstractWeapon weapon)
    {
        _weapon = weapon;
        lineRenderer.GameObject.Layer = laserDot.Layer = GameLayers.Default;
    }

    /// <summary>When the hands have moved. Scripted scenes show no laser.</summary>
    protected override void OnLateUpdate()
    {
        if (!isActive || !_weapon.Exists() || AbstractCutsceneController.isCutsceneNow)
        {
            Show(0, null);
            return;
        }
        if (Physics.Ray(Transform.Position, Transform.Forward, out var hit, maxLenght, AbstractWeapon.ShotLayers))
            Show(hit.Distance, hit);
        else
            Show(maxLenght, null);
    }

    private void Show(float length, RayHit? hit)
    {
        lineRenderer.SetPoint(1, new Vector3(0, 0, length));
        laserDot.SetActive(hit is not null);
        if (hit is not { } surface)
            return;
        laserDot.Transform.Place(surface.Point + surface.Normal * dotNormalOffset, Turn.Towards(surface.Normal));
        laserDot.Transform.LocalScale = new Vector3(Math.Max(1, length / dotDistance));
    }
}
