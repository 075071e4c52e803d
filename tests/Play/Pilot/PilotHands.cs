using System.Numerics;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Piloting;

/// <summary>Turns wishes into what his device can do.</summary>
internal sealed class PilotHands(HeldDevice device, PilotSkill skill, Random chance)
{
    /// <summary>Of the way that his mouse has before it, and of his error, in a sixtieth of a second.</summary>
    private const float Haste = 0.2f;
    private const float Drift = 0.1f;
    private const float ShortestTap = 0.015f;
    private const float Stray = 0.3f;

    private Vector2 _error;
    private Vector2 _nextError;
    private double _strayUntil;
    private Key _tapped;
    private double _tappedAt;

    /// <summary>Brings the crosshair nearer to a point and tells by how many degrees it still misses.</summary>
    public float LookAt(Vector3 point)
    {
        if (Camera.Main is not { } eye)
            return 180;
        var way = Vector3.Transform(point - eye.Transform.Position, Quaternion.Inverse(eye.Transform.Rotation));
        var miss = new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())) * Turn.ToDegrees;
        var most = skill.TurnSpeed * Time.Delta;
        device.Turn(Vector2.Clamp((miss + Error()) * Time.ShareBySixtieths(Haste), new Vector2(-most), new Vector2(most)));
        return miss.Length();
    }

    /// <summary>Steps in a direction of the world, however he stands to it; zero stops him.</summary>
    public void Walk(Vector3 direction)
    {
        var forward = (Camera.Main?.Transform.Forward ?? Vector3.UnitZ) with { Y = 0 };
        forward = Vector3.Normalize(forward);
        device.Step(new Vector2(Vector3.Dot(direction, new Vector3(forward.Z, 0, -forward.X)), Vector3.Dot(direction, forward)));
    }

    public void Hold(Key key, bool isHeld) => device.Hold(key, isHeld);

    /// <summary>One key at a time, let go before the next.</summary>
    public void Tap(Key key)
    {
        if (_tapped != default)
            return;
        (_tapped, _tappedAt) = (key, Time.RealNow);
        device.Press(key);
    }

    /// <summary>Once a frame.</summary>
    public void EndTap()
    {
        device.Tremble();
        if (Time.RealNow - _tappedAt > ShortestTap)
            ReleaseTapped();
    }

    public void LetGo()
    {
        Walk(Vector3.Zero);
        Hold(Key.MouseLeft, false);
        Hold(Key.LeftShift, false);
        ReleaseTapped();
        device.Tremble();
    }

    private void ReleaseTapped()
    {
        if (_tapped != default)
            device.Release(_tapped);
        _tapped = default;
    }

    private Vector2 Error()
    {
        if (Time.Now > _strayUntil)
        {
            _strayUntil = Time.Now + Stray;
            _nextError = new Vector2(chance.NextSingle() - 0.5f, (chance.NextSingle() - 0.5f) / 2) * (2 * skill.AimError);
        }
        return _error = Vector2.Lerp(_error, _nextError, Time.ShareBySixtieths(Drift));
    }
}
