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

    [Fact]
    public void A_second_program_on_the_same_folder_is_refused() =>
        Run(() => Assert.Throws<AlreadyRunningException>(() => new Host(Options)));

    private HostOptions Options => new() { IsHeadless = true, DataFolder = _folder };

    private void Run(Action act)
    {
        using var host = new Host(Options);
        act();
    }
}
