using System.Runtime.InteropServices;
using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Hands the card what it needs for one frame alone.</summary>
internal static unsafe class Uploads
{
    /// <summary>Bytes that the software driver takes along for its own thread. With more at once the game would wait until that has caught up.</summary>
    private const int MostAtOnce = 8000;

    /// <summary>Fills the bound buffer anew.</summary>
    /// <param name="size">The buffer's size in bytes, if it is to be larger than its values.</param>
    public static void Fill<T>(this GL gl, BufferTargetARB target, ReadOnlySpan<T> values, int size = 0) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (size <= bytes.Length && (Device.HasGraphicsCard || bytes.Length <= MostAtOnce))
        {
            gl.BufferData(target, bytes, BufferUsageARB.StreamDraw);
            return;
        }
        gl.BufferData(target, (nuint)Math.Max(size, bytes.Length), null, BufferUsageARB.StreamDraw);
        for (var start = 0; start < bytes.Length; start += MostAtOnce)
            gl.BufferSubData(target, start, bytes[start..Math.Min(start + MostAtOnce, bytes.Length)]);
    }
}
