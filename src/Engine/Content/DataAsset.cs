namespace Engine.Content;

/// <summary>Authored data of its own file: one shared instance, compared by identity, that outlives scenes.</summary>
public abstract class DataAsset
{
    /// <summary>The file's name without its ending.</summary>
    [RunTime] public string name = "";

    /// <summary>Runs once after all fields of the asset are filled.</summary>
    public virtual void OnLoaded() { }

    public override string ToString() => name;
}
