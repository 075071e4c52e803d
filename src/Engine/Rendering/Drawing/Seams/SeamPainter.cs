using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Darkens where the still things of all loaded scenes meet.</summary>
internal sealed unsafe class SeamPainter(GL gl) : IDisposable
{
    /// <summary>Metres at which nothing of it is left, as in seams.frag.</summary>
    private const float Farthest = 18;

    private readonly List<OnCard> _scenes = [];
    private uint[] _seen = new uint[1 << 12];
    private uint _program;

    /// <summary>Takes a scene that was just loaded.</summary>
    public void Add(Scene scene)
    {
        if (scene.Seams is not { Seams.Length: > 0 } seams)
            return;
        var onCard = new OnCard(scene, seams, gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(onCard.Array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, onCard.Indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, onCard.Corners);
        gl.BufferData<Vector4>(BufferTargetARB.ArrayBuffer, seams.Corners, BufferUsageARB.StaticDraw);
        gl.VertexAttribPointer(0, 4, VertexAttribPointerType.Float, false, (uint)sizeof(Vector4), null);
        gl.EnableVertexAttribArray(0);
        _scenes.Add(onCard);
    }

    /// <summary>Over the solid things of a view.</summary>
    public void Draw(ViewBatches view)
    {
        if (_program == 0)
            _program = GlProgram.Build(gl, "seams", Shader.Text("scene.block") + Shader.Text("seams.vert"), "#version 330 core\n" + Shader.Text("seams.frag"));
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.Zero, BlendingFactor.SrcColor);
        gl.UseProgram(_program);
        gl.DepthMask(false);
        foreach (var scene in _scenes)
            Draw(scene, Gather(scene.Seams, view));
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    /// <summary>Lets go of scenes that were left, also where the quality is too low to draw anything of them.</summary>
    public void Clean()
    {
        for (var i = _scenes.Count - 1; i >= 0; i--)
            if (!_scenes[i].Scene.IsLoaded)
            {
                Drop(_scenes[i]);
                _scenes.RemoveAt(i);
            }
    }

    public void Dispose()
    {
        foreach (var scene in _scenes)
            Drop(scene);
        gl.DeleteProgram(_program);
    }

    private void Draw(OnCard scene, int count)
    {
        if (count == 0)
            return;
        gl.BindVertexArray(scene.Array);
        gl.Fill<uint>(BufferTargetARB.ElementArrayBuffer, _seen.AsSpan(0, count));
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, null);
    }

    /// <summary>What of a scene is in the picture; small enough to be sent anew in each frame.</summary>
    private int Gather(SceneSeams scene, ViewBatches view)
    {
        scene.Watch();
        var count = 0;
        foreach (ref readonly var seam in scene.Seams.AsSpan())
        {
            if (Vector3.DistanceSquared(seam.Bounds.ClosestPoint(view.Eye), view.Eye) > Farthest * Farthest || !scene.IsThere(seam) || !view.Sees(seam.Bounds))
                continue;
            if (_seen.Length < count + seam.IndexCount)
                Array.Resize(ref _seen, Math.Max(_seen.Length * 2, count + seam.IndexCount));
            scene.Indices.AsSpan(seam.FirstIndex, seam.IndexCount).CopyTo(_seen.AsSpan(count));
            count += seam.IndexCount;
        }
        return count;
    }

    private void Drop(OnCard scene)
    {
        gl.DeleteVertexArray(scene.Array);
        gl.DeleteBuffer(scene.Corners);
        gl.DeleteBuffer(scene.Indices);
    }

    private sealed record OnCard(Scene Scene, SceneSeams Seams, uint Array, uint Corners, uint Indices);
}
