namespace Services.Cloud;

/// <summary>A tree of JSON values somewhere else. Paths have "/" between their parts. Answers come in a later frame;
/// what can't be reached or isn't allowed throws.</summary>
public interface ICloudDatabase
{
    /// <summary>The JSON text of what stands at a path, or none.</summary>
    Task<string?> Read(string path);

    Task Write(string path, string json);

    Task Remove(string path);
}
