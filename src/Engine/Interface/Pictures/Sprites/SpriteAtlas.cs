using System.Diagnostics.CodeAnalysis;
using Engine.Platform;

namespace Engine.Interface;

/// <summary>A folder of sprites, from which images take theirs by name.</summary>
public sealed class SpriteAtlas
{
    internal SpriteAtlas(string name) => Name = name;

    /// <summary>The folder below the sprites; empty for all of them.</summary>
    public string Name { get; }

    public bool Has(string sprite) => Find(sprite) is not null;

    public Sprite? Find(string sprite) => Host.Current.Content.Sprites.Find(sprite, Name);

    /// <summary>For fields of content files.</summary>
    public static bool TryParse(string text, [NotNullWhen(true)] out SpriteAtlas? atlas) => (atlas = Host.Current.Content.Sprites.Atlas(text)) is not null;

    public override string ToString() => Name;
}
