using Engine.Interface;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Paints what a scene's file holds without bringing it to life, with the light of the shader "world". Works in the background.</summary>
internal sealed class ScenePainter
{
    private const int ShadowSize = 1024;
    private const float ShadowReach = 45;
    private const float ShadowMargin = 0.12f; // metres
    private const float NormalOffset = 2 * ShadowReach / ShadowSize; // keeps faces that the sun grazes from shading themselves
    private const float Near = 0.1f;

    private readonly List<ModelRenderer> _things = [];
    private readonly List<Light> _lamps = [];
    private readonly Vector3 _eye;
    private readonly Matrix4x4 _toPicture;
    private readonly Matrix4x4 _toSun;
    private readonly Look _look;
    private readonly Light? _sun;
    private readonly Triangles _picture;
    private readonly Triangles _shadows = new(ShadowSize, ShadowSize);
    private readonly Vector3[] _colours;
    private SceneBlock _light;

    private ScenePainter(SceneContent scene, Transform eye, int width, int height)
    {
        _look = scene.Look ?? new Look();
        foreach (var root in scene.Roots)
            Collect(root);
        _sun = _lamps.Find(static lamp => lamp.Kind == LightKind.Sun);
        _lamps.RemoveAll(static lamp => lamp.Kind == LightKind.Sun);
        SceneLight.Write(ref _light, _look, _sun);

        var camera = eye.GameObject.GetComponent<Camera>();
        SceneLight.Grade(ref _light, camera?.Profile);
        _eye = eye.Position;
        var view = Matrix4x4.CreateTranslation(-_eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(eye.Rotation));
        _toPicture = view * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded((camera?.FieldOfView ?? 55) * MathF.PI / 180, (float)width / height, Near, 1000);
        var middle = _eye + eye.Forward * (ShadowReach / 2);
        _toSun = Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(_sun?.Transform.Rotation ?? Quaternion.Identity));
        _picture = new Triangles(width, height);
        _colours = new Vector3[width * height];
    }

    /// <summary>Seen from a place of the scene: red, green and blue from 0 to 1, uppermost row first.</summary>
    public static Vector3[] Paint(SceneContent scene, Transform eye, int width, int height)
    {
        var painter = new ScenePainter(scene, eye, width, height);
        if (painter._sun is not null)
            painter.CastShadows();
        painter.PaintThings();
        painter.PaintSky();
        return painter._colours;
    }

    private void Collect(GameObject item)
    {
        if (!item.ActiveSelf)
            return;
        if (item.GetComponent<ModelRenderer>() is { Enabled: true, Mesh: not null } thing)
            _things.Add(thing);
        if (item.GetComponent<Light>() is { Enabled: true } lamp)
            _lamps.Add(lamp);
        item.GetComponent<ILookSource>()?.Dress(_look);
        foreach (var child in item.Transform.Children)
            Collect(child.GameObject);
    }

    private void CastShadows()
    {
        var nothing = new NoPaint();
        foreach (var thing in _things)
        {
            if (!thing.ThrowsShadow)
                continue;
            var mesh = thing.Mesh!;
            var places = Array.ConvertAll(mesh.Corners, corner => OnSunMap(thing.Transform.Point(corner.Position)));
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                _shadows.Fill(places[mesh.Indices[i]], places[mesh.Indices[i + 1]], places[mesh.Indices[i + 2]], ref nothing);
        }
    }

    private Vector4 OnSunMap(Vector3 place)
    {
        var seen = Vector3.Transform(place, _toSun);
        return new Vector4((seen.X / ShadowReach + 0.5f) * ShadowSize, (seen.Y / ShadowReach + 0.5f) * ShadowSize, seen.Z, 1);
    }

    private void PaintThings()
    {
        foreach (var thing in _things)
        {
            var mesh = thing.Mesh!;
            var variants = thing.SharedMaterial?.Texture?.Read();
            var corners = Array.ConvertAll(mesh.Corners, corner => Light(corner, thing, variants));
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                Fill(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]]);
        }
    }

    /// <summary>As in world.vert.</summary>
    private LitCorner Light(in Corner corner, ModelRenderer thing, Pixels? variants)
    {
        var place = thing.Transform.Point(corner.Position);
        var packed = new Vector3((sbyte)corner.Normal, (sbyte)(corner.Normal >> 8), (sbyte)(corner.Normal >> 16));
        var normal = Vector3.Normalize(thing.Transform.Direction(packed / thing.Transform.Scale));
        var paint = Paint(corner, thing.SharedMaterial, variants);
        var colour = new Vector3(paint & 0xFF, paint >> 8 & 0xFF, paint >> 16 & 0xFF) / 255;
        colour *= colour;
        var glow = colour * (corner.Colour >> 24) / 255;
        if (thing.SharedMaterial is { } material && material.Has("_Color"))
            colour *= Xyz(Tone.ToLight(material.GetColour("_Color")));

        var ambient = Xyz(Vector4.Lerp(_light.AmbientSide, normal.Y > 0 ? _light.AmbientUp : _light.AmbientDown, MathF.Abs(normal.Y)));
        var light = ambient * ((corner.Traits >> 16 & 0xFF) / 255f);
        foreach (var lamp in _lamps)
            light += LampLight(lamp, place, normal);
        var facing = Math.Max(0, Vector3.Dot(normal, Xyz(_light.SunDirection)));
        var sun = Xyz(_light.SunColour) * (facing * (1.8f - facing * 0.8f));

        var seen = place - _eye;
        var distance = seen.Length();
        var fogged = FogAt(distance);
        var towardsSun = Math.Max(0, Vector3.Dot(seen, Xyz(_light.SunDirection)) / Math.Max(distance, 0.01f));
        var haze = Vector3.Lerp(Xyz(_light.FogColour), Xyz(_light.FogGlow), _light.FogGlow.W * towardsSun * towardsSun * towardsSun);
        return new LitCorner(Vector4.Transform(place, _toPicture), place + normal * NormalOffset,
            SeenAs(colour * (light + sun) + glow, haze, fogged), SeenAs(colour * light + glow, haze, fogged));
    }

    /// <summary>The colour of the table that the corner names, or its own where it names none.</summary>
    private static uint Paint(in Corner corner, Material? material, Pixels? variants)
    {
        var place = (corner.Traits >> 8 & 0xFF) / 255f;
        if (place == 0 || variants is null || material is null)
            return corner.Colour;
        var pixel = (int)((place * material.GetTextureScale("_MainTex").X + material.GetTextureOffset("_MainTex").X) * variants.Width);
        return BitConverter.ToUInt32(variants.Bytes, Math.Clamp(pixel, 0, variants.Width - 1) * 4);
    }

    private static Vector3 LampLight(Light lamp, Vector3 place, Vector3 normal)
    {
        var way = lamp.Transform.Position - place;
        var square = way.LengthSquared();
        var reach = Math.Max(0, 1 - square / (lamp.Range * lamp.Range));
        var facing = Vector3.Dot(way, normal) / MathF.Sqrt(square + 0.01f);
        return Xyz(lamp.Shine) * (reach * reach * Math.Max(0, facing * 0.8f + 0.2f));
    }

    private float FogAt(float distance)
    {
        var depth = distance * _light.Fog.X + _light.Fog.Y;
        return _light.Fog.Z switch
        {
            1 => Math.Clamp(depth, 0, 1),
            2 => 1 - MathF.Exp(-depth),
            _ => 1 - MathF.Exp(-depth * depth),
        };
    }

    private Vector3 SeenAs(Vector3 light, Vector3 haze, float fogged)
    {
        var brightest = Vector3.Lerp(light, new Vector3(Math.Max(light.X, Math.Max(light.Y, light.Z))), 0.7f);
        light = light * (Vector3.One + brightest * 0.12f) / (Vector3.One + brightest * 0.45f);
        return Graded(Vector3.Lerp(Vector3.SquareRoot(light), haze, fogged));
    }

    private Vector3 Graded(Vector3 colour) => Tone.ToScreen(Vector3.Transform(colour, _light.Grading));

    /// <summary>Cuts off what lies behind the eye.</summary>
    private void Fill(in LitCorner a, in LitCorner b, in LitCorner c)
    {
        Span<LitCorner> before = [a, b, c];
        Span<LitCorner> cut = stackalloc LitCorner[4];
        var count = 0;
        for (var i = 0; i < 3; i++)
        {
            var (here, next) = (before[i], before[(i + 1) % 3]);
            if (here.Seen.W >= Near)
                cut[count++] = here;
            if (here.Seen.W >= Near != next.Seen.W >= Near)
                cut[count++] = LitCorner.Between(here, next, (Near - here.Seen.W) / (next.Seen.W - here.Seen.W));
        }
        for (var i = 2; i < count; i++)
            FillWhole(cut[0], cut[i - 1], cut[i]);
    }

    private void FillWhole(in LitCorner a, in LitCorner b, in LitCorner c)
    {
        var paint = new LitPaint(this, a, b, c);
        _picture.Fill(OnPicture(a.Seen), OnPicture(b.Seen), OnPicture(c.Seen), ref paint);
    }

    private Vector4 OnPicture(Vector4 seen) => new(
        (seen.X / seen.W / 2 + 0.5f) * _picture.Width, (0.5f - seen.Y / seen.W / 2) * _picture.Height, seen.Z / seen.W, 1 / seen.W);

    /// <summary>The share of the sun that reaches a place, softened over nine points of the map.</summary>
    private float SunAt(Vector3 place)
    {
        var found = OnSunMap(place);
        if (_sun is null || found.X < 1 || found.Y < 1 || found.X >= ShadowSize - 1 || found.Y >= ShadowSize - 1)
            return 1;
        var lit = 0;
        for (var i = 0; i < 9; i++)
            if (_shadows.DepthAt((int)found.X + i % 3 - 1, (int)found.Y + i / 3 - 1) > found.Z - ShadowMargin)
                lit++;
        return lit / 9f;
    }

    /// <summary>As in sky.vert.</summary>
    private void PaintSky()
    {
        if (!Matrix4x4.Invert(_toPicture, out var fromPicture))
            return;
        var sky = _look.Sky;
        var (top, horizon, ground) = (Xyz(sky.GetColour("_Top")), Xyz(sky.GetColour("_Horizon")), Xyz(sky.GetColour("_Ground")));
        var glow = sky.GetNumber("_Glow");
        for (var pixel = 0; pixel < _colours.Length; pixel++)
        {
            if (_picture.IsFilled(pixel))
                continue;
            var point = new Vector4((pixel % _picture.Width + 0.5f) / _picture.Width * 2 - 1, 1 - (pixel / _picture.Width + 0.5f) / _picture.Height * 2, 1, 1);
            var far = Vector4.Transform(point, fromPicture);
            var way = Vector3.Normalize(Xyz(far) / far.W - _eye);
            var above = 1 - MathF.Exp(-Math.Max(0, way.Y) * 4.5f);
            var seen = way.Y > 0 ? Vector3.Lerp(horizon, top, above) : Vector3.Lerp(horizon, ground, Math.Clamp(-way.Y * 6, 0, 1));
            var towards = Math.Max(0, Vector3.Dot(way, Xyz(_light.SunDirection)));
            _colours[pixel] = Graded(Vector3.Lerp(seen, Xyz(_light.FogGlow), towards * towards * towards * glow * 0.6f * (1 - above)));
        }
    }

    private static Vector3 Xyz(Vector4 value) => new(value.X, value.Y, value.Z);

    private readonly record struct LitCorner(Vector4 Seen, Vector3 Place, Vector3 Sunny, Vector3 Shady)
    {
        public static LitCorner Between(in LitCorner a, in LitCorner b, float share) => new(Vector4.Lerp(a.Seen, b.Seen, share),
            Vector3.Lerp(a.Place, b.Place, share), Vector3.Lerp(a.Sunny, b.Sunny, share), Vector3.Lerp(a.Shady, b.Shady, share));
    }

    private readonly struct LitPaint(ScenePainter painter, LitCorner a, LitCorner b, LitCorner c) : IPixelPaint
    {
        public void Paint(int pixel, float first, float second, float third)
        {
            var sunny = a.Sunny * first + b.Sunny * second + c.Sunny * third;
            var shady = a.Shady * first + b.Shady * second + c.Shady * third;
            painter._colours[pixel] = Vector3.Lerp(shady, sunny, painter.SunAt(a.Place * first + b.Place * second + c.Place * third));
        }
    }

    private readonly struct NoPaint : IPixelPaint
    {
        public void Paint(int pixel, float first, float second, float third) { }
    }
}
