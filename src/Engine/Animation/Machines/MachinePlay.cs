using Engine.Scenes;

namespace Engine.Animation;

internal enum MachineEventKind
{
    Entered,
    Stayed,
    Left,
    Call,
}

/// <summary>Something that the code hears of once the pose of the frame stands.</summary>
internal readonly record struct MachineEvent(MachineEventKind Kind, AnimatorState State, StateBehaviour? Behaviour, string Call = "");

/// <summary>A machine while an animator plays it: its values, layers and behaviours.</summary>
internal sealed class MachinePlay
{
    private readonly LayerPlay[] _layers;
    private readonly Dictionary<MachineState, StateBehaviour[]> _behaviours = [];
    private Rig? _rig;

    public MachinePlay(StateMachine machine)
    {
        Machine = machine;
        Clips = (Clip[])machine.Clips.Clone();
        Values = Array.ConvertAll(machine.Parameters, parameter => parameter.Start);
        foreach (var layer in machine.Layers)
            foreach (var state in layer.States)
                if (state.Behaviours.Length > 0)
                    _behaviours[state] = Array.ConvertAll(state.Behaviours, pattern => pattern.Copy());
        Behaviours = _behaviours.Values.SelectMany(list => list).ToList();
        _layers = new LayerPlay[machine.Layers.Length];
        for (var i = 0; i < _layers.Length; i++)
            _layers[i] = new LayerPlay(this, machine.Layers[i], i);
    }

    public StateMachine Machine { get; }

    /// <summary>What plays in place of each of the machine's clips.</summary>
    public Clip[] Clips { get; }

    /// <summary>The parameters' values, in the machine's order.</summary>
    public float[] Values { get; }

    /// <summary>What the code has yet to hear.</summary>
    public List<MachineEvent> Events { get; } = [];

    public IReadOnlyList<StateBehaviour> Behaviours { get; }

    public LayerPlay? Layer(int place) => place >= 0 && place < _layers.Length ? _layers[place] : null;

    public StateBehaviour[] BehavioursOf(MachineState state) => _behaviours.GetValueOrDefault(state, []);

    public void Advance(float seconds)
    {
        foreach (var layer in _layers)
            layer.Advance(seconds);
    }

    /// <summary>Looks up below an object what the clips move.</summary>
    public void Bind(Transform root)
    {
        _rig?.Restore();
        _rig = new Rig(root, Clips);
        foreach (var layer in _layers)
            layer.Bind(_rig);
    }

    public void Pose()
    {
        if (_rig is null)
            return;
        _rig.Begin();
        foreach (var layer in _layers)
            layer.Pose(_rig);
        _rig.Write();
    }

    /// <summary>Back to the entry states, authored values and the authored pose. What played is left first.</summary>
    public void Reset()
    {
        foreach (var layer in _layers)
            layer.Reset();
        for (var i = 0; i < Values.Length; i++)
            Values[i] = Machine.Parameters[i].Start;
        _rig?.Restore();
    }

    /// <summary>Leaves the playing states and tells their behaviours.</summary>
    public void End()
    {
        foreach (var layer in _layers)
            layer.End();
    }
}
