using Engine.Audio;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Content;

namespace Tests.Level;

/// <summary>What a loudspeaker would play: each sound is one tone, so that its share can be measured.</summary>
public sealed class MusicTests : IDisposable
{
    private const float Calm = 300;
    private const float Battle = 700;
    private const float Hum = 1100;

    private readonly ContentFolder _content = new ContentFolder()
        .Add("sounds/calm.xml", Loop(Calm, "Music"))
        .Add("sounds/battle.xml", Loop(Battle, "Music"))
        .Add("sounds/hum.xml", Loop(Hum, "SFX/Portals"))
        .Add("data/Farm.xml", "<LocationMusicPack locationSerialNumber='4' ambientMusicEvent='calm' battleMusic='battle gone'/>")
        .Add("data/Music.xml", "<LocationMusicPackList packs='Farm'/>");

    private readonly Host _host;
    private readonly SoundRecording _recording;

    public MusicTests()
    {
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [_content.Root] });
        _recording = _host.System<AudioSystem>().Record();
    }

    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void Battle_music_starts_at_once_while_the_calm_theme_fades_out()
    {
        var music = new GameObject("music").Copy().AddComponent<MainMusicManager>();
        music.locationMusicPackList = Engine.Content.Resources.Asset<LocationMusicPackList>("Music")!;
        music.GenerateLocationMusicPlaylists(LocationGroupType.Classic, 4);
        Play(LocationMusicType.AmbientTheme);
        var beginning = Listen(0.2f);
        Listen(5);
        var calm = Listen(0.2f);
        Assert.True(beginning.Calm < calm.Calm / 3);

        Play(LocationMusicType.BattleTheme);
        Listen(0.2f);
        var change = Listen(0.2f);
        Assert.InRange(change.Calm, calm.Calm * 0.6f, calm.Calm);
        Listen(8);
        Play(LocationMusicType.BattleTheme);
        var battle = Listen(0.2f);
        Assert.Equal(change.Battle, battle.Battle, 0.02f);
        Assert.Equal(0, battle.Calm, 0.002f);

        Component.Destroy(music.GameObject);
        Listen(3);
        Assert.Equal(0, Listen(0.2f).Battle, 0.002f);

        void Play(LocationMusicType type) => music.PlayLocationMusic(LocationGroupType.Classic, 4, type);
    }

    [Fact]
    public void Some_windows_lower_the_hum_and_the_stored_volumes_hold()
    {
        PlayerLocalDataController.Instance.sfxVolume.Value = 0.5f;
        var media = new GameObject("media").Copy().AddComponent<MediaManager>();
        while (!media.IsInitialized)
            _host.Frame();
        Sounds.Create("hum").Start();
        Listen(1);
        var before = Listen(0.2f).Hum;
        Assert.Equal(0.5f, Sounds.Bus("bus:/SFX").Volume);

        var window = new GameObject("window").Copy().AddComponent<Window>();
        window.needMutePortalsSound = true;
        Listen(1);
        Assert.Equal(0.3f, Listen(0.2f).Hum / before, 0.03f);
        Component.Destroy(window.GameObject);
        Listen(1);
        Assert.Equal(before, Listen(0.2f).Hum, 0.02f);
    }

    private static string Loop(float pitch, string bus) => $"<sound loop='true' bus='{bus}' fade='0.5' loudness='-20'><tone length='1' pitch='{pitch}'/></sound>";

    /// <summary>Runs on and gives the loudness of each tone in what was heard.</summary>
    private (float Calm, float Battle, float Hum) Listen(float seconds)
    {
        var start = _recording.Samples.Count;
        for (var time = 0f; time < seconds; time += Time.RealDelta)
            _host.Frame();
        var heard = _recording.Samples.Skip(start).Where((_, i) => i % 2 == 0).ToArray();
        return (ShareOf(Calm, heard), ShareOf(Battle, heard), ShareOf(Hum, heard));
    }

    private static float ShareOf(float pitch, float[] samples)
    {
        var (x, y) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * pitch * i / SoundRecording.Rate);
            x += samples[i] * cos;
            y += samples[i] * sin;
        }
        return (float)(2 * Math.Sqrt(x * x + y * y) / samples.Length);
    }

    private sealed class Window : AbstractDialog;
}
