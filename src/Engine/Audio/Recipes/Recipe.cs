namespace Engine.Audio.Recipes;

/// <summary>A sound event as authored: what it is made of, and how it is heard.</summary>
internal sealed class Recipe
{
    public required string Id { get; init; }

    public required string Bus { get; init; }

    /// <summary>Up to here it has its full volume.</summary>
    public required float Near { get; init; }

    /// <summary>From here on it isn't heard.</summary>
    public required float Far { get; init; }

    /// <summary>How many of it are heard at the same time.</summary>
    public required int Most { get; init; }

    /// <summary>Seconds of a soft stop.</summary>
    public required float Fade { get; init; }

    public required bool IsLoop { get; init; }

    /// <summary>None for what isn't music.</summary>
    public required Piece? Piece { get; init; }

    public bool IsMusic => Piece is not null;

    /// <summary>Each start chooses one by chance, never the same twice in a row.</summary>
    public required IReadOnlyList<Take> Takes { get; init; }

    /// <summary>The number of the take that was started last.</summary>
    public int? LastTake { get; set; }

    /// <summary>By how much chance changes the pitch of each start.</summary>
    public required float VaryPitch { get; init; }

    public required float VaryVolume { get; init; }

    /// <summary>Seconds of one pass, of the longest take.</summary>
    public float Length => Takes.Max(take => take.Length);

    public int Milliseconds => (int)MathF.Round(Length * 1000);
}
