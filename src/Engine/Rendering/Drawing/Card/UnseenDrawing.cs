using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>For what the card learns by drawing it once.</summary>
internal static class UnseenDrawing
{
    /// <summary>What is drawn meanwhile reaches no pixel.</summary>
    public static void DrawUnseen(this GL gl, Action draw)
    {
        Span<int> view = stackalloc int[4];
        gl.GetInteger(GetPName.Viewport, view);
        gl.Viewport(0, 0, 0, 0);
        draw();
        gl.Viewport(view[0], view[1], (uint)view[2], (uint)view[3]);
    }
}
