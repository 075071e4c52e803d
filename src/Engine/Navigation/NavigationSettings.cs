using Engine.Content;

namespace Engine.Navigation;

/// <summary>The authored agent types and areas.</summary>
public sealed class NavigationSettings : DataAsset
{
    public List<AgentType> agent = [new() { name = "Humanoid" }];
    public List<NavigationArea> area = [new() { name = "Walkable" }, new() { name = "Jump", index = 1 }];

    /// <summary>The first agent type of this name, or none.</summary>
    public AgentType? FindAgent(string name) => agent.Find(type => type.name == name);

    public NavigationArea? FindArea(string name) => area.Find(entry => entry.name == name);
}

/// <summary>A kind of body that walks: a mesh is built for each kind that a scene uses.</summary>
[Record]
public sealed class AgentType
{
    public string name = "";
    public float radius = 0.4f;
    public float height = 2;

    /// <summary>The highest ledge that it steps onto.</summary>
    public float step = 0.4f;

    /// <summary>The steepest ground that it walks on, in degrees.</summary>
    public float slope = 45;
}

/// <summary>A named sort of way. Agents carry a mask of the indices that they may use.</summary>
[Record]
public sealed class NavigationArea
{
    public string name = "";
    public int index;

    /// <summary>A metre of it counts as so many metres of plain ground.</summary>
    public float cost = 1;
}
