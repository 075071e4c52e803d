using Engine.Platform;
using Engine.Storage;

namespace Tests.Storage;

public sealed class PreferenceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Values_of_each_type_outlive_the_program()
    {
        Run(() =>
        {
            Preferences.Set("count", 3);
            Preferences.Set("volume", 1f);
            Preferences.Set("name", "Zoë \"Z\"");
        });
        Run(() =>
        {
            Assert.Equal((3, 1f, "Zoë \"Z\""), (Preferences.GetInt("count"), Preferences.GetFloat("volume"), Preferences.GetText("name")));
            Assert.Equal((9, 9f), (Preferences.GetInt("volume", 9), Preferences.GetFloat("count", 9)));
            Assert.True(Preferences.Has("volume"));
            Preferences.Delete("volume");
        });
        Run(() => Assert.False(Preferences.Has("volume")));
    }

    [Theory]
    [InlineData("old", "{\"run\":", null, 1)] // cut off while the new file was written
    [InlineData("old", "new", null, 1)] // before the old one stepped aside
    [InlineData(null, "new", "old", 2)] // before the new one took its place
    [InlineData("new", null, "old", 2)]
    [InlineData("", null, "old", 1)] // damaged by the disk
    [InlineData("{\"run\":[]}", null, "old", 1)]
    public void Every_start_finds_a_complete_file(string? present, string? unfinished, string? kept, int run)
    {
        foreach (var (name, text) in new[] { ("preferences.json", present), ("preferences.json.new", unfinished), ("preferences.json.kept", kept) })
            if (text is not null)
                File.WriteAllText(Path.Combine(_folder, name), text.Replace("old", """{"run":1}""").Replace("new", """{"run":2}"""));
        Run(() =>
        {
            Assert.Equal(run, Preferences.GetInt("run"));
            Assert.Contains($"\"run\":{run}", Stored); // already in its place, or the next write would begin by emptying it
            Preferences.Set("run", 3);
        });
        Run(() => Assert.Equal(3, Preferences.GetInt("run")));
    }

    /// <summary>It would begin with what was kept before, or anew, and soon write over the rest.</summary>
    [Fact]
    public void A_start_waits_for_a_file_that_another_program_holds()
    {
        Run(() => Preferences.Set("run", 1));
        var scanner = new FileStream(Path.Combine(_folder, "preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None);
        using var end = new Timer(_ => scanner.Dispose(), null, 300, Timeout.Infinite);
        Run(() => Assert.Equal(1, Preferences.GetInt("run")));
    }

    [Fact]
    public async Task What_is_awaited_is_on_the_disk_with_all_that_changed_in_its_frame()
    {
        using var host = new Host(Options);
        Preferences.Set("coins", 5);
        var written = Preferences.Write();
        Preferences.Set("paid", 1);
        host.Frame();
        host.Frame();
        for (; !written.IsCompleted; host.Frame())
            Thread.Sleep(1);
        Assert.True(await written);
        Assert.Contains("\"coins\": 5,\n  \"paid\": 1", Stored);
    }

    [Fact]
    public void Changes_are_on_the_disk_within_a_second()
    {
        using var host = new Host(Options);
        Preferences.Set("coins", 5);
        for (var waited = 0; waited < 200 && !Stored.Contains("coins"); waited++)
        {
            Preferences.Set("frames", waited); // what changes all the time holds nothing up
            host.Frame();
            Thread.Sleep(10);
        }
        Assert.Contains("\"coins\": 5", Stored);
    }

    [Fact]
    public async Task What_the_disk_refuses_is_told_once_and_written_later()
    {
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder, "preferences.json.new"));
        using var host = new Host(Options);
        Preferences.Set("coins", 5);
        for (var i = 0; i < 3; i++)
        {
            var written = Preferences.Write();
            host.SetPaused(true);
            host.SetPaused(false);
            Assert.Equal((false, true), (await written, Preferences.IsFailing));
        }
        Assert.Single(Log.Entries, entry => entry.Text.StartsWith("Nothing can be saved"));
        obstacle.Delete();
        host.SetPaused(true);
        Assert.False(Preferences.IsFailing);
        Assert.Contains("coins", Stored);
    }

    [Fact]
    public void A_log_on_a_full_disk_ends_no_game()
    {
        if (!OperatingSystem.IsLinux())
            return;
        File.CreateSymbolicLink(Path.Combine(_folder, "log.txt"), "/dev/full");
        Run(() => Log.Info("Nobody will read this."));
    }

    [Fact]
    public void A_second_program_on_the_same_folder_is_refused() =>
        Run(() => Assert.Throws<AlreadyRunningException>(() => new Host(Options)));

    private string Stored => File.Exists(Path.Combine(_folder, "preferences.json")) ? File.ReadAllText(Path.Combine(_folder, "preferences.json")).ReplaceLineEndings("\n") : "";

    private HostOptions Options => new() { IsHeadless = true, DataFolder = _folder };

    private void Run(Action act)
    {
        using var host = new Host(Options);
        act();
    }
}
