using Engine.Platform.Launch;

namespace Tests.Platform;

public sealed class LaunchTests : IDisposable
{
    private readonly TextWriter _console = Console.Error;
    private readonly StringWriter _errors = new();

    public LaunchTests()
    {
        Console.SetError(_errors);
        UnexpectedErrors.AreAllowed = true;
        _ = typeof(Korvath.Unit).Assembly; // its classes must be known
    }

    public void Dispose()
    {
        Console.SetError(_console);
        UnexpectedErrors.AreAllowed = false;
    }

    [Theory]
    [InlineData("Unknown option '--pictur'", "--pictur", "a.png")]
    [InlineData("--scene needs NAME", "--scene")]
    [InlineData("--at expects 0.5,2,6, not '1;2'", "--at", "1;2")]
    [InlineData("--from expects", "--from", "1 2")]
    [InlineData("--size expects", "--size", "0x9")]
    [InlineData("--set: no data file has the field 'game.nothing'", "--set", "game.nothing=1", "--headless")]
    [InlineData("nowhere.txt", "--input", "nowhere.txt")]
    public void What_is_not_understood_is_named_before_anything_starts(string message, params string[] arguments)
    {
        Assert.Equal(2, Launcher.Run(arguments));
        Assert.Contains(message, _errors.ToString());
    }

    [Theory]
    [InlineData("text", "fontSize 36 number")]
    [InlineData("SkillData", "alert false true, false For Attack. The attack warns the player.")]
    [InlineData("SkilData", "There is no element or class 'SkilData': is 'SkillData' meant?")]
    public void Describing_a_name_tells_what_it_takes(string name, string line)
    {
        using var told = new StringWriter();
        var console = Console.Out;
        Console.SetOut(told);
        Assert.Equal(0, Launcher.Run(["--describe", name]));
        Console.SetOut(console);
        Assert.Contains(line, told.ToString().Split(Environment.NewLine).Select(row => string.Join(' ', row.Split(' ', StringSplitOptions.RemoveEmptyEntries))));
    }

    [Fact]
    public void A_scene_that_does_not_exist_ends_the_program_with_an_error()
    {
        Assert.Equal(1, Launcher.Run(["--headless", "--scene", "Nowhere"]));
        Assert.Contains("'Nowhere'", _errors.ToString());
    }
}
