using Engine.Content;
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
    private const float WidestView = 179;

    [Authored] private float fieldOfView = 60;
    [Authored] private float near = 0.1f;
    [Authored] private float far = 300;
    [Authored] private float order;
    [Authored] private CameraClear clear = CameraClear.Sky;
    [Authored] private Vector4 colour = new(0, 0, 0, 1);
    [Authored] private LayerMask layers = LayerMask.All;
    [Authored, Optional] private ScreenProfile? profile;

    /// <summary>The first enabled one tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            var all = GameObject.FindAll<Camera>();
            for (var i = 0; i < all.Count; i++)
                if (all[i] is Camera { Enabled: true, GameObject.Tag: "MainCamera" } camera)
                    return camera;
            return null;
        }
    }

    /// <summary>All on visible objects, disabled ones included. The list is live: read it, don't keep it.</summary>
    public static IReadOnlyList<Component> All => GameObject.FindAll<Camera>();

    /// <summary>Vertical angle of view in degrees.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set => fieldOfView = float.IsFinite(value) ? Math.Clamp(value, 1, WidestView) : fieldOfView;
    }

    public float Near
    {
        get => near;
        set => near = value > 0 && float.IsFinite(value) ? value : near;
    }

    public float Far
    {
        get => far;
        set => far = value > 0 && float.IsFinite(value) ? value : far;
    }

    /// <summary>Lower ones draw first.</summary>
    public float Order
    {
        get => order;
        set => order = value;
    }

    public CameraClear Clear
    {
        get => clear;
        set => clear = value;
    }

    /// <summary>What it clears to, if it clears to a colour.</summary>
    public Vector4 Colour
    {
        get => colour;
        set => colour = value;
    }

    /// <summary>The layers whose objects it draws.</summary>
    public LayerMask Layers
    {
        get => layers;
        set => layers = value;
    }

    /// <summary>Tint, contrast, saturation and vignette of its picture; may be none.</summary>
    public ScreenProfile? Profile
    {
        get => profile;
        set => profile = value;
    }

    /// <summary>The place from which this frame's picture is drawn: between two fixed steps it is not the transform's.</summary>
    public Vector3 DrawnPosition => Transform.Drawn.Translation;

    public Quaternion DrawnRotation
    {
        get
        {
            var drawn = Transform.Drawn;
            return Turn.FromAxes(new(drawn.M21, drawn.M22, drawn.M23), new(drawn.M31, drawn.M32, drawn.M33));
        }
    }

    /// <summary>Belongs to a canvas: it draws no world, and to it a point of the screen is the same point of the world.</summary>
    public bool IsOfCanvas { get; internal set; }

    /// <summary>Width over height of the picture.</summary>
    public float Aspect => ScreenSize.X / ScreenSize.Y;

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

    private static Vector2 ScreenSize => new(Screen.Width, Screen.Height);

    /// <summary>Half the picture's height at a distance of 1.</summary>
    private float Reach => MathF.Tan(fieldOfView * Turn.ToRadians / 2);

    /// <summary>x and y from 0 to 1 from the lower left corner, z the distance in front of the camera; negative behind it.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        if (IsOfCanvas)
            return point / new Vector3(ScreenSize, 1);
        var seen = Vector3.Transform(point, View);
        if (seen.Z == 0)
            return new Vector3(0.5f, 0.5f, 0);
        var height = 2 * Reach * seen.Z;
        return new Vector3(0.5f + seen.X / (height * Aspect), 0.5f + seen.Y / height, seen.Z);
    }

    /// <summary>As above in pixels of the screen.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(ScreenSize, 1);

    /// <summary>The ray through a point of the screen, in pixels from the lower left corner.</summary>
    public Ray ScreenPointToRay(Vector2 pixel) => ViewportPointToRay(pixel / ScreenSize);

    public Ray ViewportPointToRay(Vector2 viewport)
    {
        var seen = new Vector3((viewport.X * 2 - 1) * Reach * Aspect, (viewport.Y * 2 - 1) * Reach, 1);
        return new Ray(DrawnPosition, Vector3.Normalize(Vector3.Transform(seen, DrawnRotation)));
    }

    /// <summary>Depths run from 0 to 1.</summary>
    internal Matrix4x4 Projection(float aspect) =>
        Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(fieldOfView * Turn.ToRadians, aspect, near, Math.Max(far, near * 2));

    internal bool Sees(in Box bounds) => !bounds.IsEmpty && new Frustum(View * Projection(Aspect)).Touches(bounds);
}
