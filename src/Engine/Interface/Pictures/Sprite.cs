namespace Engine.Interface;

/// <summary>A picture for the interface, found by its name.</summary>
public class Sprite
{
    internal Sprite(string name) => Name = name;

    public string Name { get; internal set; }

    public override string ToString() => Name;
}
