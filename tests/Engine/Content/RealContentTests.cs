using Engine.Content;
using Engine.Platform;
using Korvath;

namespace Tests.Content;

public sealed class RealContentTests
{
    /// <summary>Nor has any of the trial scenes, which nobody else would miss.</summary>
    [Fact]
    public void No_file_of_the_game_has_a_fault()
    {
        using var host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [GameContent.Folder, GameContent.TestFolder] });
        _ = typeof(GameSettingsData).Assembly; // its classes must be known
        Assert.Empty(ContentCheck.Run([GameContent.Folder, GameContent.TestFolder]));
    }
}
