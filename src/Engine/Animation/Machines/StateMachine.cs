using Engine.Content;

namespace Engine.Animation;

/// <summary>Authored states, the ways between them and the parameters that open those ways.</summary>
public sealed class StateMachine : DataAsset
{
    internal MachineParameter[] Parameters { get; set; } = [];

    /// <summary>The first one moves the whole body.</summary>
    internal MachineLayer[] Layers { get; set; } = [];

    /// <summary>Hiding the object leaves state and parameters as they are.</summary>
    internal bool IsKept { get; set; }
}

internal sealed record MachineParameter(string Name, float Start, bool IsTrigger);

internal sealed class MachineLayer
{
    public string Name { get; init; } = "";

    /// <summary>The joint from which the layer moves the body; none for the whole.</summary>
    public string? Below { get; init; }

    public float Weight { get; init; } = 1;

    /// <summary>The first one is the entry.</summary>
    public MachineState[] States { get; init; } = [];
}

internal sealed class MachineState
{
    public string Name { get; init; } = "";

    public Clip[] Clips { get; init; } = [];
}
