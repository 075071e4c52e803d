using Engine.Scenes;

namespace Engine.Animation;

/// <summary>A layer while it plays: one state, or two while one fades into the other.</summary>
internal sealed class LayerPlay
{
    private readonly MachinePlay _machine;
    private readonly MachineLayer _layer;
    private StatePlay _current;
    private StatePlay _next;
    private MachineState? _asked;
    private Transform? _below;
    private bool _isLost; // its joint is not part of this figure
    private float _fade; // seconds
    private float _faded;

    public LayerPlay(MachinePlay machine, MachineLayer layer, int place)
    {
        _machine = machine;
        _layer = layer;
        _current = new StatePlay(machine, place);
        _next = new StatePlay(machine, place);
        Weight = layer.Weight;
        _current.Start(Entry);
    }

    public float Weight { get; set; }

    public AnimatorState Info => _current.Info;

    public bool IsFading => _next.State is not null;

    private MachineState? Entry => _layer.States.Length > 0 ? _layer.States[0] : null;

    /// <summary>The state starts with the next step, whatever plays now.</summary>
    public void Ask(string state) => _asked = _layer.FindState(state) ?? _asked;

    public void Reset()
    {
        End();
        _asked = null;
        Weight = _layer.Weight;
        _current.Start(Entry);
    }

    /// <summary>Leaves the playing states and tells their behaviours.</summary>
    public void End()
    {
        _current.End();
        _next.End();
        _next.Start(null);
    }

    public void Advance(float seconds)
    {
        if (_asked is not null)
        {
            End();
            _current.Start(_asked);
            _asked = null;
        }
        else if (!IsFading)
            TakeWay();

        _current.Advance(seconds);
        if (!IsFading)
            return;
        _next.Advance(seconds);
        _faded += seconds;
        if (_faded >= _fade)
            FinishFade();
    }

    public void Bind(Rig rig)
    {
        _below = _layer.Below is { } joint ? rig.Find(joint) : null;
        _isLost = _layer.Below is not null && _below is null;
    }

    public void Pose(Rig rig)
    {
        if (Weight <= 0 || _isLost)
            return;
        var next = IsFading ? Math.Clamp(_faded / _fade, 0, 1) : 0;
        next = next * next * (3 - 2 * next);
        _current.Pose(rig, 1 - next);
        _next.Pose(rig, next);
        rig.EndLayer(Weight, _below);
    }

    private void TakeWay()
    {
        foreach (var way in _layer.Ways)
        {
            if (!IsOpen(way))
                continue;
            foreach (var test in way.Tests)
                if (_machine.Machine.Parameters[test.Parameter].IsTrigger)
                    _machine.Values[test.Parameter] = 0;
            _fade = way.Fade;
            _faded = 0;
            _next.Start(way.To);
            if (_fade <= 0)
                FinishFade();
            return;
        }
    }

    private bool IsOpen(MachineWay way)
    {
        if (way.From is null ? way.To == _current.State : way.From != _current.State)
            return false;
        if (_current.Time < way.After)
            return false;
        foreach (var test in way.Tests)
            if (!test.Holds(_machine.Values))
                return false;
        return true;
    }

    private void FinishFade()
    {
        _current.End();
        (_current, _next) = (_next, _current);
        _next.Start(null);
    }
}
