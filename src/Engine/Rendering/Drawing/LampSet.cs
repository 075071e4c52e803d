using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>The point lights of this frame: of many those nearest to the eye. The nearest four count for a thing.</summary>
internal sealed class LampSet
{
    private const int Most = SceneBlock.MostLamps - 1;

    /// <summary>In place of a lamp, for things with fewer than four.</summary>
    public const int None = Most;

    private readonly List<Light> _lamps = new(Most);
    private readonly Vector4[] _places = new Vector4[Most];

    /// <summary>The scene's sun, or none.</summary>
    public Light? Sun { get; private set; }

    public void Gather(ref SceneBlock scene, Vector3 eye)
    {
        _lamps.Clear();
        Sun = Light.Sun;
        var all = Host.Current.Scenes.Index.All(typeof(Light));
        for (var i = 0; i < all.Count; i++)
        {
            var light = (Light)all[i];
            if (!light.Enabled || light.IsDoomed)
                continue;
            if (light is { Kind: LightKind.Point, Strength: > 0, Range: > 0 })
                Add(light, eye);
        }

        for (var i = 0; i < _lamps.Count; i++)
        {
            var range = _lamps[i].Range;
            scene.LampPlaces[i] = _places[i] = new Vector4(_lamps[i].Transform.Drawn.Translation, 1 / (range * range));
            scene.LampColours[i] = _lamps[i].Shine;
        }
    }

    /// <summary>The places of the four that matter most for a box.</summary>
    public Vector4 For(in Box bounds)
    {
        var chosen = new Vector4(None);
        if (_lamps.Count == 0)
            return chosen;
        var worth = Vector4.Zero;
        for (var i = 0; i < _lamps.Count; i++)
        {
            var place = _places[i];
            var point = new Vector3(place.X, place.Y, place.Z);
            var reach = 1 - Vector3.DistanceSquared(bounds.ClosestPoint(point), point) * place.W;
            if (reach > 0)
                Insert(ref chosen, ref worth, i, reach * reach * _lamps[i].Range * _lamps[i].Presence); // not its strength: lamps that flicker would push each other out
        }
        return chosen;
    }

    /// <summary>The light that all lamps throw on dust at a point: half of each, as of the sun.</summary>
    public Vector4 At(Vector3 point)
    {
        var light = Vector4.Zero;
        for (var i = 0; i < _lamps.Count; i++)
        {
            var place = _places[i];
            var reach = 1 - Vector3.DistanceSquared(new Vector3(place.X, place.Y, place.Z), point) * place.W;
            if (reach > 0)
                light += _lamps[i].Shine * (reach * reach / 2);
        }
        return light;
    }

    /// <summary>Where no place is left, the lamp whose light ends farthest from the eye gives way.</summary>
    private void Add(Light lamp, Vector3 eye)
    {
        if (_lamps.Count < Most)
        {
            _lamps.Add(lamp);
            return;
        }
        var farthest = 0;
        for (var i = 1; i < _lamps.Count; i++)
            if (DistanceOf(_lamps[i], eye) > DistanceOf(_lamps[farthest], eye))
                farthest = i;
        if (DistanceOf(lamp, eye) < DistanceOf(_lamps[farthest], eye))
            _lamps[farthest] = lamp;
    }

    private static float DistanceOf(Light lamp, Vector3 eye) => Vector3.Distance(lamp.Transform.Drawn.Translation, eye) - lamp.Range;

    private static void Insert(ref Vector4 chosen, ref Vector4 worth, int lamp, float its)
    {
        for (var place = 0; place < 4; place++)
        {
            if (worth[place] >= its)
                continue;
            for (var i = 3; i > place; i--)
                (chosen[i], worth[i]) = (chosen[i - 1], worth[i - 1]);
            (chosen[place], worth[place]) = (lamp, its);
            return;
        }
    }
}
