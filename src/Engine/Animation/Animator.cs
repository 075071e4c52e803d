using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Moves the joints below its object by a state machine, which code steers through named parameters.
/// Unknown names of parameters, states, clips and layers are ignored. Switched off, it freezes the pose and keeps the state;
/// hiding its object brings a machine that isn't kept back to its start.</summary>
public sealed class Animator : Component
{
    [Authored, Optional] private StateMachine? machine;

    /// <summary>The joints are looked for below it; none means the animator's own object.</summary>
    [Authored, Optional] private Transform? figure;

    /// <summary>Off for a second figure that plays the same clips: what they call would happen twice.</summary>
    [Authored] private bool callsCode = true;

    private MachinePlay? _running;
    private CallReceivers? _receivers;
    private bool _needsBinding;
    private bool _isInWindow;
    private int _told; // how many of the machine's events the code has heard

    /// <summary>The machine that plays; may be none. Another one starts at its entry state, with its own clips and new behaviours.</summary>
    public StateMachine? Machine
    {
        get => machine;
        set
        {
            if (ReferenceEquals(machine, value))
                return;
            Reset();
            machine = value;
            _running = null;
            Prepare();
        }
    }

    /// <summary>Pace of the whole machine, 1 is normal.</summary>
    public float Speed { get; set => field = float.IsFinite(value) && value >= 0 ? value : field; } = 1;

    /// <summary>The machine's clips under the names by which they are replaced, with what plays in their place.</summary>
    public IReadOnlyList<AnimatorClip> Clips =>
        Running is { } running ? running.Clips.Select((clip, i) => new AnimatorClip(running.Machine.Clips[i].name, clip)).ToList() : [];

    /// <summary>All behaviours of the machine's states.</summary>
    public IReadOnlyList<StateBehaviour> Behaviours => Running?.Behaviours ?? [];

    private MachinePlay? Running => _running ?? Prepare();

    public bool GetBool(string name) => GetFloat(name) != 0;

    public int GetInt(string name) => (int)GetFloat(name);

    public float GetFloat(string name) =>
        Running is { } running && running.Machine.FindParameter(name) is >= 0 and var place ? running.Values[place] : 0;

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetInt(string name, int value) => SetFloat(name, value);

    public void SetFloat(string name, float value)
    {
        if (!float.IsFinite(value))
            Log.Once(LogLevel.Warning, $"'{name}' of the machine of '{Name}' keeps its value: {value} is no number.", this);
        else if (Running is { } running && running.Machine.FindParameter(name) is >= 0 and var place)
            running.Values[place] = value;
    }

    /// <summary>Moves the value towards a target; after the damping time about two thirds of the way are done.</summary>
    public void SetFloat(string name, float target, float damping)
    {
        var value = GetFloat(name);
        SetFloat(name, damping <= 0 ? target : value + (target - value) * (1 - MathF.Exp(-Time.Delta / damping)));
    }

    /// <summary>The trigger waits until a change of state uses it.</summary>
    public void SetTrigger(string name) => SetFloat(name, 1);

    public void ResetTrigger(string name) => SetFloat(name, 0);

    /// <summary>The place of a layer by name, −1 if there is none. The first layer is 0.</summary>
    public int FindLayer(string name) => machine is null ? -1 : Array.FindIndex(machine.Layers, layer => layer.Name == name);

    public float GetLayerWeight(int layer) => Running?.Layer(layer)?.Weight ?? 0;

    public void SetLayerWeight(int layer, float weight)
    {
        if (float.IsFinite(weight) && Running?.Layer(layer) is { } found)
            found.Weight = Math.Clamp(weight, 0, 1);
    }

    /// <summary>Starts a state in this frame's animation phase, anew if it runs already.</summary>
    public void Play(string state, int layer = 0) => Running?.Layer(layer)?.Ask(state);

    /// <summary>The current state; during a fade the one that is being left.</summary>
    public AnimatorState GetState(int layer = 0) => Running?.Layer(layer)?.Info ?? new AnimatorState("", 0, 0, layer);

    public bool IsInTransition(int layer = 0) => Running?.Layer(layer)?.IsFading ?? false;

    /// <summary>Plays another clip wherever the machine names this one; none brings the machine's own back.</summary>
    public void ReplaceClip(string name, Clip? clip)
    {
        if (Running is not { } running)
            return;
        for (var i = 0; i < running.Clips.Length; i++)
            if (running.Machine.Clips[i].name == name)
                running.Clips[i] = clip ?? running.Machine.Clips[i];
        _needsBinding = true;
    }

    /// <summary>Plays one clip in place of every other.</summary>
    public void ReplaceAllClips(Clip clip)
    {
        if (Running is not { } running)
            return;
        Array.Fill(running.Clips, clip);
        _needsBinding = true;
    }

    public void RestoreClips()
    {
        if (Running is not { } running)
            return;
        running.Machine.Clips.CopyTo(running.Clips, 0);
        _needsBinding = true;
    }

    /// <summary>Back to the start: parameters, entry state and authored pose. The joints are looked up again.</summary>
    public void Rebind()
    {
        Reset();
        _needsBinding = true;
    }

    /// <summary>Moves the joints of another animator's figure from now on; that animator is destroyed.</summary>
    public void TakeFigure(Animator other)
    {
        other.Reset();
        other.Enabled = false;
        Reset();
        figure = other.figure.OrNone() ?? other.Transform;
        _needsBinding = true;
        Destroy(other);
    }

    /// <summary>Steps the machine and puts the joints into its pose.</summary>
    internal void Animate()
    {
        if (Running is not { } running)
            return;
        if (_needsBinding)
            Bind(running);
        running.Advance((_isInWindow ? Time.RealDelta : Time.Delta) * Speed);
        running.Pose();
    }

    /// <summary>Tells the code what happened since the last frame. It may do anything to this animator meanwhile.</summary>
    internal void TellEvents()
    {
        while (_running is { } running && _told < running.Events.Count)
            Tell(running.Events[_told++]);
        _running?.Events.Clear();
        _told = 0;
    }

    protected internal override void OnCreated() => _ = Running;

    protected internal override void OnEnabled() => _isInWindow = Canvas.IsAround(this);

    internal override void OnHidden()
    {
        if (machine is { IsKept: false })
            Reset();
    }

    private MachinePlay? Prepare()
    {
        if (machine is null)
            return null;
        _running = new MachinePlay(machine);
        Bind(_running);
        return _running;
    }

    private void Bind(MachinePlay running)
    {
        _needsBinding = false;
        running.Bind(figure.OrNone() ?? Transform);
    }

    private void Reset()
    {
        if (_running is not { } running)
            return;
        running.End();
        TellEvents();
        running.Reset();
    }

    private void Tell(in MachineEvent happened)
    {
        try
        {
            switch (happened.Kind)
            {
                case MachineEventKind.Entered:
                    happened.Behaviour!.OnEntered(this, happened.State);
                    break;
                case MachineEventKind.Stayed:
                    happened.Behaviour!.OnStayed(this, happened.State);
                    break;
                case MachineEventKind.Left:
                    happened.Behaviour!.OnLeft(this, happened.State);
                    break;
                case MachineEventKind.Call when callsCode && IsActiveAndEnabled:
                    (_receivers ??= new CallReceivers(GameObject)).Call(happened.Call);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}

/// <summary>A clip of a machine: the name by which it is replaced, and what plays under that name.</summary>
public readonly record struct AnimatorClip(string Name, Clip Clip)
{
    public float Length => Clip.Length;
}
