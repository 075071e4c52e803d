using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Draws gathered batches, one call for each.</summary>
internal sealed unsafe class BatchPainter : IDisposable
{
    /// <summary>The software driver fills pixels with all threads while one reckons the next corners, but only of what it was told to begin.</summary>
    private const int TrianglesAtOnce = 3000;

    /// <summary>The software driver builds its programs anew for another kind of size. All powers of two from this one on are one kind to it.</summary>
    private const int LeastJoints = 1 << 16;

    /// <summary>Twice as many as the software driver needs to take a mesh for one whose values move.</summary>
    private const int MovesUntilSeen = 16;

    /// <summary>Bytes; a rehearsal draws with any shader what was gathered for another.</summary>
    private const int MostOfOneThing = 1024;

    private readonly GL _gl;
    private readonly CardStore _card;
    private readonly uint _instances;
    private readonly uint _jointBuffer;
    private readonly uint _jointTexture;
    private readonly uint _sceneBuffer;
    private readonly uint[] _depthPrograms;
    private bool _hasJoints;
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
        _gl.Fill<float>(BufferTargetARB.ArrayBuffer, _upload.AsSpan(0, size), MostOfOneThing);

        if (view.Joints.Length == 0 && _hasJoints)
            return;
        _hasJoints = true;
        _gl.BindBuffer(BufferTargetARB.TextureBuffer, _jointBuffer);
        _gl.Fill(BufferTargetARB.TextureBuffer, view.Joints, SizeOfJoints(view.Joints.Length * sizeof(float)));
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.JointUnit);
        _gl.BindTexture(TextureTarget.TextureBuffer, _jointTexture);
        _gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, _jointBuffer);
    }

    public void Draw(ReadOnlySpan<MeshBatch> batches, SurfaceFeatures features)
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

    /// <summary>Blends things that are half seen. Their depth is drawn before, so an equal one must pass.</summary>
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
        if (batch.IsFigure)
            features |= SurfaceFeatures.Figure;
        if (batch.HasLamps)
            features |= SurfaceFeatures.Lamps;
        DrawAs(batch, features);
    }

    public void DrawDepth(ReadOnlySpan<MeshBatch> batches)
    {
        foreach (var batch in batches)
            DrawDepth(batch, batch.IsFigure);
    }

    public void DrawDepth(MeshBatch batch, bool isFigure)
    {
        _gl.UseProgram(_depthPrograms[isFigure ? 1 : 0]);
        Draw(batch, vectors: 3);
    }

    /// <summary>First its depth alone, so that nothing inside a half faded thing shows through.</summary>
    public void BeginFaded(MeshBatch batch, bool isFigure)
    {
        SetFading(false);
        _gl.ColorMask(false, false, false, false);
        DrawDepth(batch, isFigure);
        _gl.ColorMask(true, true, true, true);
        SetFading(true);
    }

    public void DrawAs(MeshBatch batch, SurfaceFeatures features)
    {
        _gl.UseProgram(_card.Get(batch.Shader, features).Id);
        for (var i = 0; i < batch.Textures.Length; i++)
        {
            _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit + i);
            _gl.BindTexture(TextureTarget.Texture2D, _card.Get(batch.Textures[i]).Id);
        }
        Draw(batch, SurfaceProgram.InstanceVectors + batch.Shader.Source.ValueCount);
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
        if (!Device.HasGraphicsCard && !batch.Mesh.IsKnownToMove)
            ShowThatValuesMove(batch, vectors);
        PointAt(batch, vectors, batch.Start * sizeof(float));
        DrawInstances(batch, batch.Count);
        Calls++;
        Triangles += batch.Part.IndexCount / 3 * batch.Count;
    }

    /// <summary>The software driver builds each program once for meshes whose values stay in their place, and once more for those whose values move.
    /// It takes a mesh for one that moves after some frames, so the picture halted when an enemy had been there for a moment.</summary>
    private void ShowThatValuesMove(MeshBatch batch, int vectors)
    {
        for (var i = 0; i < MovesUntilSeen; i++)
        {
            PointAt(batch, vectors, i % 2 * sizeof(Vector4));
            DrawInstances(batch, 0);
        }
        batch.Mesh.IsKnownToMove = true;
    }

    private void PointAt(MeshBatch batch, int vectors, int start)
    {
        var size = (uint)ViewBatches.SizeOf(batch.Shader) * sizeof(float);
        for (var i = 0; i < vectors; i++)
        {
            var attribute = (uint)(SurfaceProgram.FirstInstanceAttribute + i);
            _gl.EnableVertexAttribArray(attribute);
            _gl.VertexAttribPointer(attribute, 4, VertexAttribPointerType.Float, false, size, (void*)(start + i * sizeof(Vector4)));
            _gl.VertexAttribDivisor(attribute, 1);
        }
    }

    private void DrawInstances(MeshBatch batch, int count) =>
        _gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)batch.Part.IndexCount, DrawElementsType.UnsignedInt,
            (void*)(batch.Part.FirstIndex * sizeof(uint)), (uint)count);

    private static int SizeOfJoints(int bytes) => Math.Max(LeastJoints, (int)BitOperations.RoundUpToPowerOf2((uint)bytes));

    private uint DepthProgram(string define)
    {
        var program = GlProgram.Build(_gl, "depth", Shader.Text("scene.block") + define + Shader.Text("depth.vert"), "#version 330 core\nvoid main() { }");
        _gl.UseProgram(program);
        if (_gl.GetUniformLocation(program, "joints") is >= 0 and var joints)
            _gl.Uniform1(joints, SurfaceProgram.JointUnit);
        return program;
    }
}
