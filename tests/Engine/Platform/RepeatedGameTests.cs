using Engine.Input.Scripts;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;

namespace Tests.Platform;

public sealed class RepeatedGameTests
{
    [Fact]
    public void Two_games_in_one_process_play_the_same_script_and_end_in_the_same_state()
    {
        var first = Play();
        Assert.Contains("visitor", first);
        Assert.Equal(first, Play());
    }

    /// <summary>Where everything stands after a walk over the course.</summary>
    private static string Play()
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 5, ContentRoots = [GameContent.Folder, GameContent.TestFolder] });
        var load = host.Scenes.Load("course");
        while (!load.IsDone)
            host.Frame();
        WalkingEye.Begin(Camera.Main!);
        _ = new ScriptPlayer(host, InputScript.Parse(File.ReadAllText(Path.Combine(GameContent.TestFolder, "scripts/course.txt")))).Play();
        while (!host.IsQuitting)
            host.Frame();
        var places = GameObject.FindAllWithHidden<Transform>().Select(place => $"{place.GameObject.Name} {place.Position} {place.Rotation}");
        return string.Join('\n', places.Append(Chance.Value.ToString()));
    }
}
