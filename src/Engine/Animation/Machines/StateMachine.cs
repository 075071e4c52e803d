using Engine.Content;

namespace Engine.Animation;

/// <summary>Authored states, the ways between them and the parameters that open those ways.</summary>
[Element("machine")]
public sealed class StateMachine : DataAsset
{
    private readonly Dictionary<string, int> _parameterPlaces = [];

    internal MachineParameter[] Parameters
    {
        get;
        set
        {
            field = value;
            _parameterPlaces.Clear();
            for (var i = 0; i < value.Length; i++)
                _parameterPlaces.TryAdd(value[i].Name, i);
        }
    } = [];

    /// <summary>The first one moves the whole body.</summary>
    internal MachineLayer[] Layers { get; set; } = [];

    /// <summary>Every clip once, in the order of its first state.</summary>
    internal Clip[] Clips { get; set; } = [];

    /// <summary>Hiding the object leaves state and parameters as they are.</summary>
    internal bool IsKept { get; set; }

    public bool HasState(string state) => Array.Exists(Layers, layer => Array.Exists(layer.States, known => known.Name == state));

    /// <summary>Some clip of the machine calls this operation.</summary>
    public bool Calls(string operation) => Array.Exists(Clips, clip => clip.HasCall(operation));

    /// <summary>The place of a parameter, −1 if there is none of this name.</summary>
    internal int FindParameter(string name) => _parameterPlaces.GetValueOrDefault(name, -1);

    protected internal override void Read(ContentNode node) => new MachineReader(this, node).Read();
}

internal sealed record MachineParameter(string Name, float Start, bool IsTrigger);

/// <summary>States of which one plays at a time. Later layers cover earlier ones.</summary>
internal sealed class MachineLayer
{
    public string Name { get; init; } = "";

    /// <summary>The joint from which the layer moves the body; none for the whole.</summary>
    public string? Below { get; init; }

    public float Weight { get; init; } = 1;

    /// <summary>The first one is the entry.</summary>
    public MachineState[] States { get; init; } = [];

    /// <summary>In the order in which they are tried.</summary>
    public MachineWay[] Ways { get; init; } = [];

    public MachineState? FindState(string name)
    {
        foreach (var state in States)
            if (state.Name == name)
                return state;
        return null;
    }
}

internal sealed class MachineState
{
    public string Name { get; init; } = "";

    public MachineMotion[] Motions { get; init; } = [];

    /// <summary>The parameters that mix the motions, none if there is only one.</summary>
    public int MixX { get; init; } = -1;

    public int MixY { get; init; } = -1;

    public float Speed { get; init; } = 1;

    /// <summary>The parameter that is multiplied with the speed.</summary>
    public int SpeedBy { get; init; } = -1;

    /// <summary>Patterns of the behaviours that every animator makes for itself.</summary>
    public StateBehaviour[] Behaviours { get; init; } = [];
}

/// <param name="Clip">Its place among the machine's clips.</param>
/// <param name="At">The values of the mixing parameters at which it plays alone.</param>
internal readonly record struct MachineMotion(int Clip, Vector2 At);

/// <summary>A change from one state to another.</summary>
internal sealed class MachineWay
{
    /// <summary>None stands for any other state.</summary>
    public MachineState? From { get; init; }

    public required MachineState To { get; init; }

    public MachineTest[] Tests { get; init; } = [];

    /// <summary>The passes that must have played before.</summary>
    public float After { get; init; }

    /// <summary>Seconds in which the states blend.</summary>
    public float Fade { get; init; }
}

internal enum TestKind
{
    Is,
    IsNot,
    Above,
    Below,
}

internal readonly record struct MachineTest(int Parameter, TestKind Kind, float Value)
{
    public bool Holds(float[] values) => Kind switch
    {
        TestKind.Is => values[Parameter] == Value,
        TestKind.IsNot => values[Parameter] != Value,
        TestKind.Above => values[Parameter] > Value,
        _ => values[Parameter] < Value,
    };
}
