namespace Engine.Animation;

/// <summary>A state while it plays, with the shares of the clips that it mixes.</summary>
internal sealed class StatePlay(MachinePlay machine, int layer)
{
    private readonly List<string> _calls = [];
    private float[] _shares = [];
    private double _before;
    private double _time;

    public MachineState? State { get; private set; }

    public bool IsEntered { get; private set; }

    /// <summary>Passes played.</summary>
    public float Time => (float)_time;

    public AnimatorState Info => new(State?.Name ?? "", Time, Length, layer);

    private float Length
    {
        get
        {
            if (State is null || State.Motions.Length == 0)
                return 1;
            var length = 0f;
            for (var i = 0; i < State.Motions.Length; i++)
                length += _shares[i] * ClipOf(i).Length;
            return length;
        }
    }

    public void Start(MachineState? state)
    {
        State = state;
        IsEntered = false;
        _time = _before = 0;
        if (state is not null && _shares.Length < state.Motions.Length)
            _shares = new float[state.Motions.Length];
        Mix();
    }

    public void Advance(float seconds)
    {
        if (State is null)
            return;
        Tell(IsEntered ? MachineEventKind.Stayed : MachineEventKind.Entered);
        IsEntered = true;

        Mix();
        var speed = State.Speed * (State.SpeedBy >= 0 ? machine.Values[State.SpeedBy] : 1);
        _before = _time;
        _time = Math.Max(0, _time + seconds * speed / Length);
        TellCalls();
    }

    public void End()
    {
        if (IsEntered)
            Tell(MachineEventKind.Left);
        IsEntered = false;
    }

    public void Pose(Rig rig, float weight)
    {
        if (State is null)
            return;
        for (var i = 0; i < State.Motions.Length; i++)
        {
            var clip = ClipOf(i);
            rig.Add(clip, clip.IsLooping ? (float)(_time - Math.Floor(_time)) : Math.Min(1, Time), weight * _shares[i]);
        }
    }

    private Clip ClipOf(int motion) => machine.Clips[State!.Motions[motion].Clip];

    private void Tell(MachineEventKind kind)
    {
        foreach (var behaviour in machine.BehavioursOf(State!))
            machine.Events.Add(new MachineEvent(kind, Info, behaviour));
    }

    /// <summary>Each clip fades out towards every other one's place; between two neighbours that is a straight blend.</summary>
    private void Mix()
    {
        if (State is null || State.Motions.Length == 0)
            return;
        var motions = State.Motions;
        if (motions.Length == 1)
        {
            _shares[0] = 1;
            return;
        }

        var at = new Vector2(State.MixX >= 0 ? machine.Values[State.MixX] : 0, State.MixY >= 0 ? machine.Values[State.MixY] : 0);
        var sum = 0f;
        for (var i = 0; i < motions.Length; i++)
        {
            var share = 1f;
            foreach (var other in motions)
                if ((other.At - motions[i].At) is var way && way.LengthSquared() is > 0 and var length)
                    share = Math.Min(share, 1 - Vector2.Dot(at - motions[i].At, way) / length);
            _shares[i] = Math.Max(0, share);
            sum += _shares[i];
        }
        for (var i = 0; i < motions.Length; i++)
            _shares[i] = sum > 0 ? _shares[i] / sum : i == 0 ? 1 : 0;
    }

    /// <summary>Only the heaviest clip of a mix calls, each moment once for each pass.</summary>
    private void TellCalls()
    {
        if (State!.Motions.Length == 0)
            return;
        var heaviest = 0;
        for (var i = 1; i < State.Motions.Length; i++)
            if (_shares[i] > _shares[heaviest])
                heaviest = i;

        ClipOf(heaviest).CallsBetween(_before, _time, _calls);
        foreach (var call in _calls)
            machine.Events.Add(new MachineEvent(MachineEventKind.Call, Info, null, call));
        _calls.Clear();
    }
}
