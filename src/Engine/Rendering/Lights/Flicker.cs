using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A bulb with a loose contact: its light trembles, and now and then it goes out for a moment.</summary>
public sealed class Flicker : Component
{
    [Authored, OnSameElement] private Light light = null!;
    [Authored, Optional, OnSameElement] private Renderer? bulb = null;
    [Authored] private float from = 0.6f;
    [Authored] private float to = 1.1f;

    /// <summary>Seconds between two failures, on average.</summary>
    [Authored] private float rest = 4;

    /// <summary>Seconds after a failure in which no other series begins, of no lamp: a series has three at most, and more within a second can bring on a fit.</summary>
    private const float Calm = 1;

    /// <summary>So much of the light stays while it only trembles: less would flash, too, eight times a second.</summary>
    private const float Steady = 0.75f;

    private float _untilChange;
    private float _strength = 1;
    private int _blinks;
    private double _lastBlink = double.NegativeInfinity;

    protected internal override void OnUpdate()
    {
        _untilChange -= Time.Delta;
        if (_untilChange <= 0)
            Change();
        light.Strength = _strength;
        if (bulb.Exists())
            bulb.Material?.SetNumber("_IntensityEmmis", _strength / to);
    }

    private void Change()
    {
        if (_blinks == 0 && Chance.Value * rest < 0.12f && AreAllCalm())
            _blinks = Chance.Range(2, 7);
        if (_blinks > 0)
        {
            _blinks--;
            _lastBlink = Time.Now;
            _strength = _blinks % 2 == 1 ? from * 0.15f : to;
            _untilChange = Chance.Range(0.03f, 0.11f);
            return;
        }
        _strength = Chance.Range(Math.Max((from + to) / 2, to * Steady), to);
        _untilChange = 0.12f;
    }

    private static bool AreAllCalm()
    {
        var all = GameObject.FindAll<Flicker>();
        for (var i = 0; i < all.Count; i++)
            if (Time.Now - ((Flicker)all[i])._lastBlink <= Calm)
                return false;
        return true;
    }
}
