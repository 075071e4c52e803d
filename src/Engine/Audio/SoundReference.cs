using Engine.Content;

namespace Engine.Audio;

/// <summary>Names one sound event: the path of its recipe below "sounds", such as "weapons/shots/basic/Service_Pistol". Empty by default.</summary>
public readonly record struct SoundReference(string? Id) : IFileName
{
    public bool IsEmpty => string.IsNullOrEmpty(Id);

    /// <summary>The engine runs and knows the event, whether a loudspeaker is there or not.</summary>
    public bool IsValid => Sounds.Find(this) is not null;

    /// <summary>One pass of the event in milliseconds; 0 for an event that is not valid.</summary>
    public int Length => Sounds.Find(this)?.Milliseconds ?? 0;

    bool IFileName.IsIn(ContentStore content) => IsEmpty || content.Find($"sounds/{Id}.xml") is not null;

    public override string ToString() => Id ?? "";

    public static implicit operator SoundReference(string? id) => new(id);

    /// <summary>Reads the reference as content files write it.</summary>
    public static bool TryParse(string text, out SoundReference sound)
    {
        sound = new SoundReference(text);
        return true;
    }
}
