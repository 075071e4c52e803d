using Engine.Content;

namespace Engine.Interface;

/// <summary>A field that holds the names of sprites.</summary>
public sealed class SpriteKeyAttribute : KeyAttribute
{
    public override string Kind => "picture";

    public override bool IsKnown(string key, ContentStore content) => content.Sprites.Find(key) is not null;
}
