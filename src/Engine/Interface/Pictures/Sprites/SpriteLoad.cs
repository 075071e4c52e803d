using Engine.Content;
using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A sprite on its way: wait for it, or hear of its arrival.</summary>
public sealed class SpriteLoad : IWaitable
{
    private readonly int _asked = Time.Frame;
    private Sprite? _sprite;
    private bool _isReleased;

    internal SpriteLoad(string path)
    {
        Path = path;
        Host.Current.System<InterfaceSystem>().Loads.Add(this);
    }

    /// <summary>Raised once, when the sprite is there or known to be missing.</summary>
    public event Action<SpriteLoad>? Completed;

    public string Path { get; }

    public bool IsDone { get; private set; }

    /// <summary>None while it is on its way, if it is missing, and after the release.</summary>
    public Sprite? Sprite => _isReleased ? null : _sprite;

    /// <summary>The asker doesn't need it any more; an arrival from now on is not announced.</summary>
    public void Release()
    {
        _isReleased = true;
        Completed = null;
    }

    public WaitAwaiter GetAwaiter() => Wait.For(this).GetAwaiter();

    /// <summary>True once nothing is left to do.</summary>
    internal bool Advance()
    {
        if (_isReleased)
            return true;
        if (Time.Frame <= _asked)
            return false;
        _sprite = FindSprite();
        IsDone = true;
        try
        {
            Completed?.Invoke(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
        return true;
    }

    /// <summary>In the folder of its path, or else wherever one has its name.</summary>
    private Sprite? FindSprite()
    {
        var name = ContentPath.Last(Path);
        return Host.Current.Content.Sprites.Find(name, ContentPath.Folder(Path)) ?? Sprite.Find(name);
    }
}
