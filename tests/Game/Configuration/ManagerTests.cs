using Engine.Content;
using Engine.Platform;
using Korvath;
using Tests.Content;

namespace Tests.Configuration;

public sealed class ManagerTests
{
    /// <summary>Without this one no offer ends while one plays, and nothing else would tell.</summary>
    [Fact]
    public void A_manager_that_stands_nowhere_is_told()
    {
        using var host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [GameContent.Folder] });
        using var spoilt = new ContentFolder();
        _ = typeof(TimersManager).Assembly; // its classes must be known
        const string managers = "prefabs/managers/CoreManagers.xml";
        spoilt.Add(managers, File.ReadAllText(Path.Combine(GameContent.Folder, managers)).Replace("<TimersManager/>", "", StringComparison.Ordinal));
        Assert.Equal(["TimersManager.cs"], ContentCheck.Run([GameContent.Folder, spoilt.Root]).Select(static fault => fault.File));
    }
}
