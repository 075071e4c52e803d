using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>A device on which a thumb walks by a stick, and buttons do what keys do elsewhere.</summary>
internal abstract class HeldByThumbs(InputSource source, int seed) : HeldDevice(source, seed)
{
    private static readonly Dictionary<Key, Vector2> Ways = new() { [Key.W] = Vector2.UnitY, [Key.S] = -Vector2.UnitY, [Key.D] = Vector2.UnitX, [Key.A] = -Vector2.UnitX };

    private Vector2 _step;
    private Vector2 _keys;

    /// <summary>Where the stick leads, at most 1 long.</summary>
    protected Vector2 Way => (_step + _keys) / Math.Max(1, (_step + _keys).Length());

    protected Tremble Hand { get; } = new(seed);

    public override void Step(Vector2 way) => _step = way;

    protected override Action Begin(Key key)
    {
        if (Ways.TryGetValue(key, out var way))
        {
            _keys += way;
            return () => _keys -= way;
        }
        var control = KeyMeaning.Of(key);
        return control == ControlBindings.Current.crouch ? Crouch(key, control) : Begin(key, control) ?? base.Begin(key);
    }

    /// <summary>The same for what the key does here, if anything; nothing if the device has no button for it.</summary>
    protected abstract Action? Begin(Key key, ControlBindings.Binding? control);

    /// <summary>Its button switches.</summary>
    private Action Crouch(Key key, ControlBindings.Binding control)
    {
        Tap();
        return () =>
        {
            if (FP_Controller.Instance.OrNone()?.IsCrouching() == true)
                Tap();
        };

        void Tap() => Begin(key, control)?.Invoke();
    }
}
