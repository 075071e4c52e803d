namespace Korvath;

/// <summary>A film for the television: its things on a small stage, played by the clip beside it.</summary>
public class TelevisionFilm : Component
{
    /// <summary>At most 30 letters.</summary>
    [TextKey] public string caption = "";

    /// <summary>Seconds after which the caption comes, which mustn't tell the joke too early.</summary>
    public float captionTime = 5.5f;
}
