using Engine.Scenes;

namespace Engine.Input;

/// <summary>Counts the notches of the wheel. Fine wheels tell of each in eighths, some systems of a slow one as a tenth, and a
/// stroke over a touchpad is a flood of parts that goes on when the fingers have left it: it counts as one notch.</summary>
internal sealed class WheelNotches
{
    /// <summary>Seconds without a movement after which a part belongs to a new notch.</summary>
    private const double Rest = 0.15;

    /// <summary>Least seconds between two notches that come in parts. A stroke over a touchpad is quicker.</summary>
    private const double Beat = 0.15;

    /// <summary>What a resting finger moves, as a part of a notch.</summary>
    private const float Tremble = 0.05f;

    /// <summary>Fine wheels tell of eighths of a notch, a finger on a touchpad of any part.</summary>
    private const int Parts = 8;

    private double _moved = double.NegativeInfinity;
    private double _counted;
    private float _way;
    private int _notches;
    private bool _isFineWheel;
    private bool _isStroke;

    /// <summary>The notches that begin with this movement: 1, -1 or none.</summary>
    public int Add(float steps)
    {
        if (Time.RealNow - _moved > Rest || steps * _way < 0)
            (_way, _notches, _isFineWheel, _isStroke) = (0, 0, true, false);
        _moved = Time.RealNow;
        if (_way == 0 && steps % 1 == 0)
            return Math.Sign(steps);
        _way += steps;
        _isFineWheel &= steps * Parts % 1 == 0;
        var begun = (int)MathF.Ceiling(Math.Abs(_way) - Tremble);
        if (begun <= _notches || !_isFineWheel && _notches > 0 && Time.RealNow - _counted < Beat)
            return 0;
        _isStroke |= !_isFineWheel && _notches > 0 && begun > _notches + 1;
        (_notches, _counted) = (begun, Time.RealNow);
        return _isStroke ? 0 : Math.Sign(steps);
    }
}
