using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws gathered batches, one call for each.</summary>
internal sealed unsafe class BatchPainter : IDisposable
{
    /// <summary>The software driver fills pixels with all threads while one reckons the next corners, but only of what it was told to begin.</summary>
    private const int TrianglesAtOnce = 3000;

    private readonly GL _gl;
    private readonly CardStore _card;
    private readonly uint _instances;
    private readonly uint _jointBuffer;
    private readonly uint _jointTexture;
    private readonly uint _sceneBuffer;
    private readonly uint[] _depthPrograms;
    private readonly HashSet<(Shader, SurfaceFeatures)> _ready = [];
    private float[] _upload = new float[1 << 14];

    public BatchPainter(GL gl, CardStore card)
    {
        _gl = gl;
        _card = card;
        _instances = gl.GenBuffer();
        _jointBuffer = gl.GenBuffer();
        _jointTexture = gl.GenTexture();
        _sceneBuffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.UniformBuffer, _sceneBuffer);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneBlock), null, BufferUsageARB.StreamDraw);
        _depthPrograms = [DepthProgram(""), DepthProgram("#define FIGURE\n")];
    }

    /// <summary>Calls since the frame began.</summary>
    public int Calls { get; set; }

    public int Triangles { get; set; }

    public void SetScene(in SceneBlock scene)
    {
        _gl.BindBuffer(BufferTargetARB.UniformBuffer, _sceneBuffer);
        _gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneBlock), in scene, BufferUsageARB.StreamDraw);
        _gl.BindBufferBase(BufferTargetARB.UniformBuffer, GlProgram.SceneBinding, _sceneBuffer);
    }

    /// <summary>Hands the values of all batches to the card; draw them in the same order afterwards.</summary>
    public void Upload(ViewBatches view)
    {
        var size = 0;
        foreach (var batch in view.Solid)
            size += batch.Count * ViewBatches.SizeOf(batch.Shader);
        foreach (var batch in view.Transparent)
            size += batch.Count * ViewBatches.SizeOf(batch.Shader);
        if (_upload.Length < size)
            _upload = new float[size * 2];

        var start = 0;
        foreach (var batch in view.Solid)
            start = Write(view, batch, start);
        foreach (var batch in view.Transparent)
            start = Write(view, batch, start);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        _gl.Fill<float>(BufferTargetARB.ArrayBuffer, _upload.AsSpan(0, size));

        if (view.Joints.Length == 0)
            return;
        _gl.BindBuffer(BufferTargetARB.TextureBuffer, _jointBuffer);
        _gl.Fill(BufferTargetARB.TextureBuffer, view.Joints);
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.JointUnit);
        _gl.BindTexture(TextureTarget.TextureBuffer, _jointTexture);
        _gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, _jointBuffer);
    }

    public void Draw(List<MeshBatch> batches, SurfaceFeatures features)
    {
        var begun = Triangles;
        foreach (var batch in batches)
        {
            Draw(batch, features);
            if (Triangles - begun < TrianglesAtOnce)
                continue;
            _gl.Flush();
            begun = Triangles;
        }
    }

    /// <summary>Things that are half seen cover what lies behind them only in part, and lie upon their own depth.</summary>
    public void SetFading(bool isFading)
    {
        if (isFading)
            _gl.Enable(EnableCap.Blend);
        else
            _gl.Disable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        _gl.DepthFunc(isFading ? DepthFunction.Lequal : DepthFunction.Less);
    }

    public void Draw(MeshBatch batch, SurfaceFeatures features)
    {
        if (batch.Shader.Source.Pixel == "" && _ready.Add((batch.Shader, features)))
            MakeReady(batch, features);
        if (batch.Mesh.Mesh.IsFigure)
            features |= SurfaceFeatures.Figure;
        if (batch.HasLamps)
            features |= SurfaceFeatures.Lamps;
        DrawAs(batch, features);
    }

    public void DrawDepth(List<MeshBatch> batches)
    {
        foreach (var batch in batches)
            DrawDepth(batch);
    }

    public void DrawDepth(MeshBatch batch)
    {
        _gl.UseProgram(_depthPrograms[batch.Mesh.Mesh.IsFigure ? 1 : 0]);
        Draw(batch, vectors: 3);
    }

    public void Dispose()
    {
        _gl.DeleteBuffer(_instances);
        _gl.DeleteBuffer(_jointBuffer);
        _gl.DeleteTexture(_jointTexture);
        _gl.DeleteBuffer(_sceneBuffer);
        foreach (var program in _depthPrograms)
            _gl.DeleteProgram(program);
    }

    /// <summary>The software driver takes up to 120 ms for the first call with a program. So all forms of a shader have theirs, unseen,
    /// when a scene shows the first of them, and not when the first enemy steps under a lamp.</summary>
    private void MakeReady(MeshBatch batch, SurfaceFeatures features)
    {
        Span<int> view = stackalloc int[4];
        _gl.GetInteger(GetPName.Viewport, view);
        _gl.Viewport(0, 0, 0, 0);
        var isFaded = _gl.IsEnabled(EnableCap.Blend);
        DrawAllForms(batch, features);
        SetFading(!isFaded); // each way to fill pixels is a program of its own to the driver
        DrawAllForms(batch, features);
        SetFading(isFaded);
        _gl.Viewport(view[0], view[1], (uint)view[2], (uint)view[3]);
    }

    private void DrawAllForms(MeshBatch batch, SurfaceFeatures features)
    {
        foreach (var form in (ReadOnlySpan<SurfaceFeatures>)[SurfaceFeatures.None, SurfaceFeatures.Lamps, SurfaceFeatures.Figure, SurfaceFeatures.Figure | SurfaceFeatures.Lamps])
            DrawAs(batch, features | form);
    }

    private void DrawAs(MeshBatch batch, SurfaceFeatures features)
    {
        _gl.UseProgram(_card.Get(batch.Shader, features).Id);
        for (var i = 0; i < batch.Textures.Length; i++)
        {
            _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit + i);
            _gl.BindTexture(TextureTarget.Texture2D, _card.Get(batch.Textures[i]).Id);
        }
        Draw(batch, SurfaceProgram.InstanceVectors + batch.Shader.Source.ValueCount);
    }

    private int Write(ViewBatches view, MeshBatch batch, int start)
    {
        batch.Start = start;
        view.Write(batch, _upload.AsSpan(start));
        return start + batch.Count * ViewBatches.SizeOf(batch.Shader);
    }

    private void Draw(MeshBatch batch, int vectors)
    {
        _gl.BindVertexArray(batch.Mesh.Array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _instances);
        var size = (uint)ViewBatches.SizeOf(batch.Shader) * sizeof(float);
        var start = batch.Start * sizeof(float);
        for (var i = 0; i < vectors; i++)
        {
            var attribute = (uint)(SurfaceProgram.FirstInstanceAttribute + i);
            _gl.EnableVertexAttribArray(attribute);
            _gl.VertexAttribPointer(attribute, 4, VertexAttribPointerType.Float, false, size, (void*)(start + i * sizeof(Vector4)));
            _gl.VertexAttribDivisor(attribute, 1);
        }
        _gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)batch.Part.IndexCount, DrawElementsType.UnsignedInt,
            (void*)(batch.Part.FirstIndex * sizeof(uint)), (uint)batch.Count);
        Calls++;
        Triangles += batch.Part.IndexCount / 3 * batch.Count;
    }

    private uint DepthProgram(string define)
    {
        var program = GlProgram.Build(_gl, "depth", Shader.Text("scene.block") + define + Shader.Text("depth.vert"), "#version 330 core\nvoid main() { }");
        _gl.UseProgram(program);
        if (_gl.GetUniformLocation(program, "joints") is >= 0 and var joints)
            _gl.Uniform1(joints, SurfaceProgram.JointUnit);
        return program;
    }
}
