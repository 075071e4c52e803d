using System.Text;
using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Leads the world's picture through all screen effects into the window.</summary>
internal sealed unsafe class EffectChain(GL gl, PictureStretcher stretcher) : IDisposable
{
    private readonly List<ScreenEffect> _effects = [];
    private readonly List<ScreenEffect> _newcomers = [];
    private readonly HashSet<Type> _ready = [];
    private readonly Dictionary<(Shader, int Unused), EffectProgram> _programs = [];
    private readonly uint _array = gl.GenVertexArray();
    private readonly CardCanvas _between = new(gl, hasDepth: false);
    private readonly CardCanvas _earlier = new(gl, hasDepth: false);
    private bool _remembers;

    /// <summary>Notes who has something to do in this frame.</summary>
    public bool Gather()
    {
        _effects.Clear();
        var all = Host.Current.Scenes.Index.All(typeof(ScreenEffect));
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not ScreenEffect { Enabled: true, IsDoomed: false } effect)
                continue;
            if (effect.IsSeen)
                _effects.Add(effect);
            if (_ready.Add(effect.GetType()))
                _newcomers.Add(effect);
        }
        _remembers &= _effects.Exists(static effect => effect.Remembers);
        return _effects.Count > 0;
    }

    /// <summary>From the world's canvas into the window, which a smaller picture is stretched over at the end. The canvas may be written over on the way.</summary>
    public void Draw(CardCanvas world)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_array);
        var (from, to) = (world, _between);
        for (var i = 0; i < _effects.Count; i++)
        {
            if (_effects[i].Remembers && !(_remembers && _earlier.Width == world.Width && _earlier.Height == world.Height))
                Remember(from);
            if (i == _effects.Count - 1 && world.FitsWindow)
            {
                CardCanvas.BindWindow(gl);
            }
            else
            {
                to.Resize(world.Width, world.Height);
                to.Bind();
            }
            Apply(_effects[i].Pass, from);
            if (_effects[i].Remembers)
                Keep(world);
            (from, to) = (to, from);
        }
        if (!world.FitsWindow)
            stretcher.Draw(from);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>The software driver takes 50 ms for the first call with a program. So what may begin suddenly has its own, unseen, when a scene brings it.</summary>
    public void MakeReady(CardCanvas world)
    {
        if (_newcomers.Count == 0)
            return;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_array);
        _earlier.Resize(world.Width, world.Height);
        CardCanvas.BindWindow(gl);
        gl.Viewport(0, 0, 0, 0);
        foreach (var effect in _newcomers)
            if (effect.SuddenPass is { } pass)
                Apply(pass, world);
        _newcomers.Clear();
        CardCanvas.BindWindow(gl);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        _between.Dispose();
        _earlier.Dispose();
        gl.DeleteVertexArray(_array);
        foreach (var program in _programs.Values)
            gl.DeleteProgram(program.Id);
    }

    /// <summary>Lets a frame find itself as the one before: the first has none, nor has the first of a new size.</summary>
    private void Remember(CardCanvas picture)
    {
        _earlier.Resize(picture.Width, picture.Height);
        picture.Bind();
        Keep(picture);
        _remembers = true;
    }

    /// <summary>Copies what has just been drawn.</summary>
    private void Keep(CardCanvas size)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit + 1);
        gl.BindTexture(TextureTarget.Texture2D, _earlier.Colour);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)size.Width, (uint)size.Height);
    }

    private void Apply(Material pass, CardCanvas from)
    {
        var unused = FindUnused(pass);
        if (!_programs.TryGetValue((pass.Shader, unused), out var program))
            _programs[(pass.Shader, unused)] = program = Build(pass.Shader, unused);
        gl.UseProgram(program.Id);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit + 1);
        gl.BindTexture(TextureTarget.Texture2D, _earlier.Colour);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        gl.BindTexture(TextureTarget.Texture2D, from.Colour);
        fixed (Vector4* values = pass.Values)
            gl.Uniform4(program.Values, (uint)pass.Values.Length, (float*)values);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Has a bit for each number that is 0. The software driver reckons both sides of every question,
    /// so what does nothing is left out of the program.</summary>
    private static int FindUnused(Material pass)
    {
        var unused = 0;
        for (var i = 0; i < pass.Shader.Properties.Length; i++)
            if (pass.Shader.Properties[i] is { Kind: PropertyKind.Number } number && pass.Values[number.Value][number.Part] == 0)
                unused |= 1 << i;
        return unused;
    }

    private EffectProgram Build(Shader shader, int unused)
    {
        var names = new StringBuilder($"uniform vec4 values[{shader.Source.ValueCount}];\n");
        for (var i = 0; i < shader.Properties.Length; i++)
        {
            var property = shader.Properties[i];
            var value = property.Kind == PropertyKind.Number ? $"values[{property.Value}].{"xyzw"[property.Part]}" : $"values[{property.Value}]";
            names.AppendLine($"#define {property.Name} {((unused >> i & 1) != 0 ? "0.0" : value)}");
        }
        var pixel = Shader.Text("screen.frag")!.Replace("//EFFECT", names + shader.Source.Screen);
        var id = GlProgram.Build(gl, shader.Name, Shader.Text("screen.vert")!, pixel);
        gl.UseProgram(id);
        gl.Uniform1(gl.GetUniformLocation(id, "picture"), SurfaceProgram.FirstTextureUnit);
        gl.Uniform1(gl.GetUniformLocation(id, "earlier"), SurfaceProgram.FirstTextureUnit + 1);
        return new EffectProgram(id, gl.GetUniformLocation(id, "values"));
    }

    private readonly record struct EffectProgram(uint Id, int Values);
}
