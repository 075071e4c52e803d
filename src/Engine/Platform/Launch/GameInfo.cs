using Engine.Content;
using Engine.Interface;

namespace Engine.Platform.Launch;

/// <summary>What the program must know before the game starts: <c>data/game.xml</c>.</summary>
public sealed class GameInfo : DataAsset
{
    public string title = "";

    public string startScene = "";

    /// <summary>Name of the folder in which a player's progress lies.</summary>
    public string folder = "";

    /// <summary>The sprite that stands for the game in its window's frame and in the machine's list of programs.</summary>
    [SpriteKey] public string sign = "";
}
