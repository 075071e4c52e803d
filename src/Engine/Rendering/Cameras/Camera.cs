using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What a camera wipes away before it draws.</summary>
public enum CameraClear
{
    Sky,
    Colour,
    Depth,
    Nothing,
}

/// <summary>An eye of the scene. Any number draw, one over the other, in their order.</summary>
public sealed class Camera : Component
{
    /// <summary>Vertical angle of view in degrees.</summary>
    public float fieldOfView = 60;
    public float near = 0.1f;
    public float far = 300;

    /// <summary>Lower ones draw first.</summary>
    public float order;
    public CameraClear clear = CameraClear.Sky;
    public Vector4 colour = new(0, 0, 0, 1);
    public LayerMask layers = LayerMask.All;

    /// <summary>Tint, contrast, saturation and vignette of its picture.</summary>
    [Content.Optional] public ScreenProfile? profile;

    private (Vector3 Position, Quaternion Rotation)? _drawn;

    /// <summary>The first enabled one tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var component in GameObject.FindAll<Camera>())
                if (component is Camera { Enabled: true, GameObject.Tag: "MainCamera" } camera)
                    return camera;
            return null;
        }
    }

    /// <summary>All on visible objects, disabled ones included. The list is live: read it, don't keep it.</summary>
    public static IReadOnlyList<Component> All => GameObject.FindAll<Camera>();

    /// <summary>The place from which the last picture was drawn: between two fixed steps it is not the transform's.</summary>
    public Vector3 DrawnPosition => _drawn?.Position ?? Transform.Position;

    public Quaternion DrawnRotation => _drawn?.Rotation ?? Transform.Rotation;

    /// <summary>Width over height of the picture.</summary>
    public float Aspect => ScreenSize.X / ScreenSize.Y;

    internal static Vector2 ScreenSize => new(Host.Current.Options.Width, Host.Current.Options.Height);

    /// <summary>x and y from 0 to 1 from the lower left corner, z the distance in front of the camera; negative behind it.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point - DrawnPosition, Quaternion.Inverse(DrawnRotation));
        var reach = MathF.Tan(fieldOfView * Turn.ToRadians / 2) * seen.Z;
        if (reach == 0)
            return new Vector3(0.5f, 0.5f, 0);
        return new Vector3(0.5f + seen.X / (2 * reach * Aspect), 0.5f + seen.Y / (2 * reach), seen.Z);
    }

    /// <summary>As above in pixels of the screen.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var viewport = WorldToViewport(point);
        return new Vector3(viewport.X * ScreenSize.X, viewport.Y * ScreenSize.Y, viewport.Z);
    }

    /// <summary>The ray through a point of the screen, in pixels from the lower left corner.</summary>
    public Ray ScreenPointToRay(Vector2 pixel) => ViewportPointToRay(pixel / ScreenSize);

    public Ray ViewportPointToRay(Vector2 viewport)
    {
        var reach = MathF.Tan(fieldOfView * Turn.ToRadians / 2);
        var direction = new Vector3((viewport.X * 2 - 1) * reach * Aspect, (viewport.Y * 2 - 1) * reach, 1);
        return new Ray(DrawnPosition, Vector3.Normalize(Vector3.Transform(direction, DrawnRotation)));
    }

    internal Matrix4x4 View
    {
        get
        {
            var turned = Quaternion.Inverse(DrawnRotation);
            var matrix = Matrix4x4.CreateFromQuaternion(turned);
            matrix.Translation = Vector3.Transform(-DrawnPosition, turned);
            return matrix;
        }
    }

    internal Matrix4x4 Projection =>
        Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(fieldOfView * Turn.ToRadians, Aspect, near, far);

    /// <summary>True if any of the box lies in the picture.</summary>
    internal bool Sees(in Box box) => !box.IsEmpty && new Frustum(View * Projection).Touches(box);

    internal void FixDrawnPose(Vector3 position, Quaternion rotation) => _drawn = (position, rotation);
}
