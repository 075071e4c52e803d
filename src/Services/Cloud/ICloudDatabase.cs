namespace Services.Cloud;

/// <summary>A tree of JSON values somewhere else. Paths have "/" between their parts. Answers come in a later frame;
/// what can't be reached or isn't allowed throws.</summary>
public interface ICloudDatabase
{
    /// <summary>The JSON text of what stands at a path, or none.</summary>
    Task<string?> Read(string path);

    /// <summary>The JSON texts of at most so many children of a path, by rising text of the value that they have below this name; those without it come first.</summary>
    Task<IReadOnlyList<string>> ReadFirst(string path, string order, int count);

    Task Write(string path, string json);

    Task Remove(string path);
}
