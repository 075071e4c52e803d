namespace Korvath;

/// <summary>One change on its way to the cloud copy: a path below the player's record and the JSON text to put there.</summary>
public class UploadData(string path, string data)
{
    public string Path { get; } = path;

    public string Data { get; private set; } = data;

    public void UpdateData(string data) => Data = data;
}
