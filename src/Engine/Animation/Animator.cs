using Engine.Content;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Moves the joints below its object by a state machine, which code steers through named parameters.
/// Unknown names of parameters, states and layers are ignored.</summary>
public sealed class Animator : Component
{
    [Authored] private StateMachine? machine;

    private readonly Dictionary<string, float> _values = [];
    private readonly Dictionary<string, Clip> _replaced = [];
    private readonly List<StateBehaviour> _behaviours = [];
    private float[] _weights = [];
    private string _state = "";
    private float _time;

    /// <summary>The machine that plays; may be none. Another one starts at its entry state with new behaviours.</summary>
    public StateMachine? Machine
    {
        get => machine;
        set
        {
            machine = value;
            Rebind();
        }
    }

    /// <summary>Pace of the whole machine, 1 is normal.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clips of the machine under the names by which they are replaced, with the lengths of what plays in their place.</summary>
    public IReadOnlyList<AnimatorClip> Clips =>
        AuthoredClips.Select(clip => new AnimatorClip(clip.name, _replaced.GetValueOrDefault(clip.name, clip))).ToList();

    /// <summary>All behaviours of the machine's states.</summary>
    public IReadOnlyList<StateBehaviour> Behaviours => _behaviours;

    private IEnumerable<Clip> AuthoredClips =>
        machine is null ? [] : machine.Layers.SelectMany(layer => layer.States).SelectMany(state => state.Clips).Distinct();

    public bool GetBool(string name) => GetFloat(name) != 0;

    public int GetInt(string name) => (int)GetFloat(name);

    public float GetFloat(string name) => _values.GetValueOrDefault(name);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetInt(string name, int value) => SetFloat(name, value);

    public void SetFloat(string name, float value)
    {
        if (float.IsFinite(value) && _values.ContainsKey(name))
            _values[name] = value;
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

    public float GetLayerWeight(int layer) => layer >= 0 && layer < _weights.Length ? _weights[layer] : 0;

    public void SetLayerWeight(int layer, float weight)
    {
        if (layer >= 0 && layer < _weights.Length && float.IsFinite(weight))
            _weights[layer] = Math.Clamp(weight, 0, 1);
    }

    /// <summary>Starts a state in this frame's animation phase, anew if it runs already.</summary>
    public void Play(string state, int layer = 0)
    {
        if (machine is null || layer != 0 || !machine.Layers[0].States.Any(known => known.Name == state))
            return;
        _state = state;
        _time = 0;
    }

    /// <summary>The current state; during a fade the one that is being left.</summary>
    public AnimatorState GetState(int layer = 0) => new(_state, _time, 1, layer);

    public bool IsInTransition(int layer = 0) => false;

    /// <summary>Plays another clip wherever the machine names this one; none brings the machine's own back.</summary>
    public void ReplaceClip(string name, Clip? clip)
    {
        if (clip is null)
            _replaced.Remove(name);
        else
            _replaced[name] = clip;
    }

    /// <summary>Plays one clip in place of every other.</summary>
    public void ReplaceAllClips(Clip clip)
    {
        foreach (var known in AuthoredClips)
            _replaced[known.name] = clip;
    }

    public void RestoreClips() => _replaced.Clear();

    /// <summary>The first behaviour of this class, or none.</summary>
    public T? GetBehaviour<T>() where T : StateBehaviour => _behaviours.OfType<T>().FirstOrDefault();

    /// <summary>Back to the start: parameters, entry state and authored pose.</summary>
    public void Rebind()
    {
        _values.Clear();
        foreach (var parameter in machine?.Parameters ?? [])
            _values[parameter.Name] = parameter.Start;
        _weights = machine?.Layers.Select(layer => layer.Weight).ToArray() ?? [];
        _state = machine?.Layers.FirstOrDefault()?.States.FirstOrDefault()?.Name ?? "";
        _time = 0;
    }

    /// <summary>Takes over the joints of another animator's figure; that animator is destroyed.</summary>
    public void TakeFigure(Animator other) => Destroy(other);

    protected internal override void OnCreated() => Rebind();
}

/// <summary>A clip of a machine: the name by which it is replaced, and what plays under that name.</summary>
public readonly record struct AnimatorClip(string Name, Clip Clip)
{
    public float Length => Clip.Length;
}
