using Engine.Rendering;

namespace Korvath;

/// <summary>The lamp of a siren. Its light sweeps over the walls, as fast as the siren calls.</summary>
public class AlarmLamp : Component
{
    /// <summary>Turns a second, at first.</summary>
    public float speed = 0.55f;

    /// <summary>What is left of its light while it looks away.</summary>
    public float least = 0.12f;

    [Authored, OnSameElement] private Light bulb;

    private float _strength;
    private float _turn;

    protected override void OnCreated()
    {
        _strength = bulb.Strength;
        _turn = Transform.Position.X; // no two look the same way
    }

    protected override void OnUpdate()
    {
        _turn += speed * (Alarm.Instance.OrNone()?.Haste ?? 1) * Time.Delta;
        var facing = (1 + MathF.Cos(_turn * MathF.Tau)) / 2;
        bulb.Strength = _strength * float.Lerp(least, 1, facing * facing);
    }
}
