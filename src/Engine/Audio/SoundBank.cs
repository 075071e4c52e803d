namespace Engine.Audio;

/// <summary>Sounds that are read together. One that can't be read counts as loaded and empty.</summary>
public sealed class SoundBank
{
    private volatile bool _isLoaded;

    internal SoundBank(string name) => Name = name;

    public string Name { get; }

    public bool IsLoaded
    {
        get => _isLoaded;
        internal set => _isLoaded = value;
    }
}
