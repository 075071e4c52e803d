using System.Diagnostics.CodeAnalysis;

namespace Engine.Audio;

/// <summary>Names one sound event: the path of its recipe below "sounds", such as "weapons/pistol_shot". Empty by default.</summary>
public readonly record struct SoundReference(string? Id) : IParsable<SoundReference>
{
    public bool IsEmpty => string.IsNullOrEmpty(Id);

    /// <summary>The engine runs and knows the event, whether a loudspeaker is there or not.</summary>
    public bool IsValid => Sounds.Find(this) is not null;

    /// <summary>One pass of the event in milliseconds; 0 for an event that is not valid.</summary>
    public int Length => Sounds.Find(this)?.Milliseconds ?? 0;

    public override string ToString() => Id ?? "";

    public static implicit operator SoundReference(string? id) => new(id);

    public static SoundReference Parse(string s, IFormatProvider? provider = null) => new(s);

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out SoundReference result)
    {
        result = new SoundReference(s);
        return s is not null;
    }
}
