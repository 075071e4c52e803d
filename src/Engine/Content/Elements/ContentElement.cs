using Engine.Scenes;

namespace Engine.Content;

/// <summary>The word by which content files name an element. A class may carry several.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class ElementAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>A lower-case element of content files. Derive from it, or from <see cref="ObjectElement"/> for one that makes
/// an object, and mark the class with [Element("name")]: the loader finds it. One instance serves all files, in the
/// background too, so it keeps no state and asks no running system.</summary>
public abstract class ContentElement
{
    /// <summary>Builds what the element stands for below an object; none at the top of a file.</summary>
    protected internal abstract void Read(ContentNode node, GameObject? parent);
}

/// <summary>What <c>use</c> places by an attribute of its own, such as <c>model="places/yard"</c>. Mark the class with [Element("model")].</summary>
public abstract class ReuseSource
{
    /// <summary>A new object that shows what the path names; none, after a report, if there is no such thing.</summary>
    protected internal abstract GameObject? Create(string path, ContentNode node);
}
