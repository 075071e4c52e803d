using Engine.Audio;

namespace Korvath;

/// <summary>Calls out each time that its unit enters the field, and not while it is built or only shown.</summary>
public class ArrivalCall : Component
{
    [OnSameElement] public SoundEmitter emitter;

    private Unit? _unit;
    private bool _hasCome;

    protected override void OnEnabled() => _hasCome = false;

    protected override void OnUpdate()
    {
        _unit ??= GetComponentAbove<Unit>(withHidden: true);
        if (_hasCome || _unit is not { unitState.active: true })
            return;
        _hasCome = true;
        emitter.Play();
    }
}
