using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>What all shaders know of the scene and the camera. Matches scene.block.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneBlock
{
    public const int MostLamps = 64;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 SunMap;
    public Matrix4x4 Grading;
    public Vector4 Eye;
    public Vector4 Vignette;
    public Vector4 SunDirection;
    public Vector4 SunColour;
    public Vector4 AmbientUp;
    public Vector4 AmbientSide;
    public Vector4 AmbientDown;
    public Vector4 FogColour;
    public Vector4 FogGlow;
    public Vector4 Fog;
    public Vector4 CloseTint;
    public Vector4 FarTint;
    public Vector4 FilterFog;
    public Vector4 FilterGrey;
    public Lamps LampPlaces;
    public Lamps LampColours;

    [System.Runtime.CompilerServices.InlineArray(MostLamps)]
    public struct Lamps
    {
        private Vector4 _first;
    }
}
