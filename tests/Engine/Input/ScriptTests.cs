using Engine.Input;
using Engine.Input.Scripts;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Scenes;

namespace Tests.Input;

public sealed class ScriptTests : IDisposable
{
    private readonly Host _host = TestHost.Start();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_script_acts_at_its_times()
    {
        var held = 0;
        var moved = Vector2.Zero;
        var fingerEnd = Vector2.Zero;
        _ = Play("""
            0.5  hold W 0.5
            +0   mouse 300 -60 over 0.4   # pixels right and up
            +0.2 finger 1 down 300 200
            +0   finger 1 to 300 350 over 0.3
            +1   finger 1 up
            +0   pad LeftStick 0 1 over 0.2
            +0.5 quit
            """);
        while (!_host.IsQuitting)
        {
            _host.Frame();
            held += Keys.IsHeld(Key.W) ? 1 : 0;
            moved += Mouse.Movement;
            if (Fingers.All is [{ Phase: FingerPhase.Ended } finger])
                fingerEnd = finger.Position;
        }
        Assert.InRange(held, 29, 31);
        Assert.Equal(300, moved.X, 0.1);
        Assert.Equal(new Vector2(300, 350), fingerEnd);
        Assert.InRange(Time.RealNow, 2.2, 2.25);
    }

    [Fact]
    public void It_waits_for_an_object_and_gives_up_after_a_minute()
    {
        var done = Play("until Gate\n+0 press E\nuntil Never");
        _host.Frame();
        new GameObject("Gate").Copy();
        for (var i = 0; i < 3; i++)
            _host.Frame();
        Assert.True(Keys.IsHeld(Key.E));
        while (!_host.IsQuitting)
            _host.Frame();
        Assert.InRange(Time.RealNow, 60, 61);
        Assert.True(done.IsCompleted);
        Assert.Contains(Log.Entries, entry => entry.Level == LogLevel.Error && entry.Text.Contains("'Never'"));
    }

    [Theory]
    [InlineData("jump 3")]
    [InlineData("0.5 press Qwerty")]
    [InlineData("0.5 press 4")]
    [InlineData("+0 mouse 3")]
    [InlineData("+0 mouse 3 4 over")]
    [InlineData("+0 press W W")]
    [InlineData("+0 finger 1 jump")]
    [InlineData("until")]
    public void A_line_that_means_nothing_is_named(string line)
    {
        var error = Assert.Throws<UsageException>(() => InputScript.Parse($"0 press W\n{line}", "walk.txt"));
        Assert.Equal($"walk.txt, line 2: '{line}' is not understood.", error.Message);
    }

    private Task Play(string text) => new ScriptPlayer(_host, InputScript.Parse(text)).Play();
}
