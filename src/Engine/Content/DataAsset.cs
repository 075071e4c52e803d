namespace Engine.Content;

/// <summary>Authored data of its own file: one shared instance, compared by identity, that outlives scenes.</summary>
public abstract class DataAsset
{
    /// <summary>The file's name without its ending.</summary>
    [RunTime] public string name = "";

    /// <summary>The path of its file, such as "data/weapons/pistol.xml"; empty for one that code has made.</summary>
    internal string File { get; set; } = "";

    /// <summary>Fills the asset from its file's root element: by default each field from what is named like it.
    /// An asset with a form of its own has its root's name in [Element("name")]. Other assets may still be empty.</summary>
    protected internal virtual void Read(ContentNode node) => Records.Fill(this, node, static _ => null);

    /// <summary>Runs once after all fields of the asset are filled.</summary>
    public virtual void OnLoaded() { }

    public override string ToString() => name;
}
