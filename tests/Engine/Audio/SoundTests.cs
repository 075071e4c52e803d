using System.Text;
using Engine.Audio;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Audio;

public sealed class SoundTests : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder()
        .Add("sounds/blow.xml", "<sound near='1' far='20' fade='0.2'><tone length='0.5' pitch='440'/></sound>")
        .Add("sounds/hum.xml", "<sound loop='true' bus='SFX/Portals' fade='0.2'><tone length='0.4' pitch='222' wave='triangle' partials='1 2 3'/><noise length='0.4' pass='low 900' volume='0.3'/></sound>")
        .Add("sounds/engine.xml", "<sound loop='true' loudness='-9'><tone length='0.4' pitch='200' spread='0.01'/></sound>")
        .Add("sounds/props/click.xml", "<sound><noise length='0.05'/></sound>")
        .Add("sounds/rattle.xml", "<sound><sound name='props/click'/><sound name='props/click' at='0.1'/></sound>")
        .Add("sounds/march.xml", "<music beat='240' bars='4' first='3'><instrument name='drum'><noise length='0.1'/></instrument><play what='drum' bars='3-4' notes='x . . .'/></music>")
        .Add("sounds/choir.xml", "<music beat='60' meter='1' bars='4' first='2'><instrument name='choir'><voice breath='0'/></instrument><play what='choir' bars='2-4' notes='C4 | A4'/></music>")
        .Add("sounds/song.xml", "<music beat='240' bars='4' first='2 3'><instrument name='drum'><noise length='0.1'/></instrument><play what='drum' bars='2-4' notes='x . . . | . . x .'/><play what='drum' bars='end' notes='x x . .'/></music>")
        .Add("sounds/pulse.xml", "<music beat='240' bars='2'><instrument name='drum'><noise length='0.05'/></instrument><play what='drum' notes='x x x x'/><play what='drum' bars='end' notes='x . . .'/></music>")
        .Add("sounds/duet.xml", "<music beat='60' meter='1' bars='2' first='2'><instrument name='bass'><tone pitch='100.25' volume='0.4'/></instrument><instrument name='flute'><tone pitch='2000' volume='0.02'/></instrument><play what='bass' notes='x | -'/><play what='flute' notes='x | -'/></music>")
        .Add("sounds/props/broken.xml", "<sound><noise length='0.05'></sound>");

    private readonly Host _host;

    public SoundTests() => _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [_content.Root] });

    public void Dispose()
    {
        _host.Dispose();
        _content.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sound_lives_as_long_with_a_listener_as_without(bool isHeard)
    {
        if (isHeard)
            _host.System<AudioSystem>().Record();
        var blow = Sounds.Create("blow");
        Assert.Equal((SoundState.Stopped, 500), (blow.State, new SoundReference("blow").Length));
        blow.Start();
        Assert.Equal(SoundState.Starting, blow.State);
        Run(0.3f);
        Assert.Equal((SoundState.Playing, 300), (blow.State, blow.Position));
        blow.Start();
        Run(0.4f);
        Assert.True(blow.IsPlaying);
        Run(0.2f);
        Assert.False(blow.IsPlaying);

        blow.SetParameter("pitch", 2);
        blow.Start();
        Run(0.3f);
        Assert.False(blow.IsPlaying);
    }

    [Fact]
    public void A_loop_goes_on_until_it_has_faded_out_and_a_paused_bus_holds_it()
    {
        var recording = _host.System<AudioSystem>().Record();
        var hum = Sounds.Create("hum");
        hum.Start();
        Run(0.5f);
        Assert.Equal(SoundState.Sustaining, hum.State);
        Sounds.Bus("bus:/SFX").IsPaused = true;
        var held = hum.Position;
        Run(1);
        Assert.Equal(held, hum.Position);
        Sounds.Bus("bus:/SFX").IsPaused = false;
        hum.Stop();
        var end = recording.Samples.Count;
        Run(0.1f);
        Assert.Equal(SoundState.Stopping, hum.State);
        Run(0.2f);
        Assert.Equal(SoundState.Stopped, hum.State);
        var fading = recording.Samples.Skip(end).Chunk(SoundRecording.Rate / 10).Select(static part => part.Max(MathF.Abs)).ToArray();
        Assert.True(fading[0] > fading[2] && fading[2] > 0 && fading[^1] < fading[2], string.Join(' ', fading));
    }

    [Fact]
    public void Calls_on_an_instance_that_is_none_or_released_do_nothing()
    {
        var blow = Sounds.Create("blow");
        blow.Release();
        Run(0.1f);
        var heir = Sounds.Create("blow"); // takes over the place of the released one
        foreach (var instance in (SoundInstance[])[default, blow, Sounds.Create("missing"), Sounds.Create(default)])
        {
            instance.Start();
            instance.Stop();
            Assert.Equal((false, false, false), (instance.IsValid, instance.IsPlaying, instance.SetParameter("volume", 1)));
        }
        Assert.Equal((true, SoundState.Stopped), (heir.IsValid, heir.State));
    }

    [Theory]
    [InlineData("volume", 0.5f, true)]
    [InlineData("volume", float.NaN, false)]
    [InlineData("pitch", -1f, false)]
    [InlineData("mood", 1f, false)]
    public void Parameters_tell_whether_they_were_taken(string name, float value, bool isTaken)
    {
        var blow = Sounds.Create("blow");
        Assert.Equal(isTaken, blow.SetParameter(name, value));
        Assert.Equal(name != "mood", blow.TryGetParameter(name, out var present));
        Assert.Equal(isTaken ? value : name == "mood" ? 0 : 1, present);
    }

    [Fact]
    public void A_bank_with_a_damaged_file_finishes_and_a_packed_one_replaces_sounds()
    {
        var before = Sounds.Create("props/click");
        var bank = Sounds.LoadBank("props");
        var packed = Sounds.LoadBank("season", Encoding.UTF8.GetBytes("<bank><sound name='props/click'><noise length='0.2'/></sound></bank>"));
        var damaged = Sounds.LoadBank("damaged", [1, 2, 3]);
        Assert.True(SpinWait.SpinUntil(() => bank.IsLoaded && packed.IsLoaded && damaged.IsLoaded, TimeSpan.FromSeconds(10)));
        Assert.Contains(Log.Entries, entry => entry.Text.Contains("sounds/props/broken.xml:1"));
        Assert.Equal(200, new SoundReference("props/click").Length);
        before.Start();
        before.SetPosition(40);
        Run(0.05f);
        Assert.False(before.IsPlaying);
    }

    [Fact]
    public void An_emitter_sounds_while_it_is_shown_and_all_pause_together()
    {
        _content.Add("prefabs/lamp.xml", "<object><SoundEmitter sound='hum' pitch='1.5'/></object>");
        _host.Content.Refresh();
        var lamp = _host.Content.Prefab("lamp")!.Copy();
        var emitter = lamp.GetComponent<SoundEmitter>()!;
        Run(0.1f);
        Assert.True(emitter.IsPlaying);
        SoundEmitter.SetAllPaused(true);
        Run(0.1f);
        Assert.True(emitter.IsPaused);
        SoundEmitter.SetAllPaused(false);
        lamp.SetActive(false);
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void Sounds_stand_where_they_are_and_fade_with_the_distance()
    {
        var eye = new GameObject("eye") { Tag = "MainCamera" };
        eye.AddComponent<Camera>();
        eye.Copy();
        var recording = _host.System<AudioSystem>().Record();
        var (left, right) = Hear(() => Sounds.Play("blow", new Vector3(3, 0, 0)));
        Assert.True(right > 2 * left && left > 0);
        var (_, far) = Hear(() => Sounds.Play("blow", new Vector3(12, 0, 0)));
        Assert.InRange(far, right * 0.02f, right * 0.4f);
        Assert.Equal((0, 0), Hear(() => Sounds.Play("blow", new Vector3(30, 0, 0))));
        Sounds.Bus("bus:/SFX").Volume = 0;
        Assert.Equal((0, 0), Hear(() => Sounds.Play("blow")));

        (float Left, float Right) Hear(Action play)
        {
            Run(0.7f);
            var start = recording.Samples.Count;
            play();
            Run(0.3f);
            var heard = recording.Samples.Skip(start).Chunk(2).ToArray();
            return (heard.Max(frame => MathF.Abs(frame[0])), heard.Max(frame => MathF.Abs(frame[1])));
        }
    }

    [Theory]
    [InlineData("hum")]
    [InlineData("engine")] // begins within its wave
    public void A_loop_and_a_new_start_are_heard_without_a_click(string loop)
    {
        var recording = _host.System<AudioSystem>().Record();
        var hum = Sounds.Create(loop);
        hum.Start();
        Run(1.3f);
        hum.Start();
        Run(0.3f);
        var left = recording.Samples.Where((_, i) => i % 2 == 0).ToArray();
        var steepest = left.Zip(left.Skip(1), (one, next) => MathF.Abs(next - one)).Max();
        Assert.InRange(steepest, 0.01f, 0.1f);
    }

    [Theory]
    [InlineData("sound")]
    [InlineData("music")]
    public void What_is_kept_on_the_disk_sounds_like_new_and_takes_a_quarter_of_the_room(string kind)
    {
        _host.Dispose(); // there is one at a time
        const string hum = "<tone length='1' pitch='220' partials='1 0.5 0.3' volume='0.3'/>";
        _content.Add("sounds/drone.xml", kind == "sound" ? $"<sound loop='true'>{hum}</sound>"
            : $"<music beat='240' bars='1'><instrument name='hum'>{hum}</instrument><play what='hum' notes='x . x .'/></music>");
        var made = Hear();
        var kept = Hear();
        Assert.InRange(new DirectoryInfo(Path.Combine(_content.Root, "cache", "sounds")).EnumerateFiles().Single().Length, 1000, kind == "sound" ? 26_000 : 52_000);
        Assert.InRange(made.Zip(kept, static (one, other) => MathF.Abs(one - other)).Max(), 0.00001f, made.Max() * 0.03f);

        float[] Hear()
        {
            using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [_content.Root], DataFolder = _content.Root });
            var recording = host.System<AudioSystem>().Record();
            Sounds.Create("drone").Start();
            host.Run(1.5f, frameRate: 100);
            return [.. recording.Samples];
        }
    }

    [Fact]
    public void Nothing_that_chance_makes_comes_the_same_twice_in_a_row()
    {
        var recording = _host.System<AudioSystem>().Record();
        var clicks = new List<float[]>();
        for (var i = 0; i < 12; i++)
        {
            var start = recording.Samples.Count;
            Sounds.Play(i < 8 ? "props/click" : "rattle");
            Run(0.3f);
            var heard = recording.Samples.Skip(start).SkipWhile(static sample => sample == 0).ToArray();
            clicks.Add(heard[..4000]);
            if (i >= 8)
                clicks.Add(heard[9600..13600]); // the second one of the rattle
        }
        Assert.All(clicks.Zip(clicks.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Music_begins_with_the_bar_that_it_names_and_goes_round_from_there()
    {
        var recording = _host.System<AudioSystem>().Record();
        Sounds.Create("march").Start();
        Run(4.2f);
        var bars = recording.Samples.Chunk(SoundRecording.Rate * 2).Select(static bar => bar.Take(8000).Any(static sample => sample != 0));
        Assert.Equal([true, true, false, false, true], bars);
    }

    [Fact]
    public void A_piece_comes_back_with_another_passage_and_ends_on_a_beat()
    {
        var recording = _host.System<AudioSystem>().Record();
        var song = Sounds.Create("song");
        Assert.Equal("..x.x...", Hear(2, song.Start));
        Assert.Equal("x...", Hear(1, song.Start));
        Run(0.1f);
        Assert.Equal("xx......", Hear(2, () =>
        {
            song.Close();
            Run(0.15f);
        }));
        Assert.False(song.IsPlaying);
        Assert.Equal("..x.", Hear(1, song.Start));

        // A sign for each beat.
        string Hear(float seconds, Action begin)
        {
            begin();
            var start = recording.Samples.Count;
            Run(seconds);
            return string.Concat(recording.Samples.Skip(start).Chunk(SoundRecording.Rate / 2).Select(static beat => beat.Take(4000).Any(static sample => MathF.Abs(sample) > 0.01f) ? 'x' : '.'));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)] // a long piece comes from the disk
    public void Music_ends_on_the_beat_that_is_heard(float late)
    {
        var recording = _host.System<AudioSystem>().Record();
        var pulse = Sounds.Create("pulse");
        pulse.SetParameter("volume", 0);
        pulse.Start();
        Run(late);
        pulse.SetParameter("volume", 1);
        Run(1.85f);
        pulse.Close();
        Run(1);
        var strokes = recording.Samples.Index().Where(static sample => MathF.Abs(sample.Item) > 0.01f).Select(static sample => sample.Index / 2f / SoundRecording.Rate).ToArray();
        var pauses = strokes.Zip(strokes.Skip(1), static (one, next) => next - one).Where(static pause => pause > 0.05f).ToArray();
        Assert.Equal(8, pauses.Length);
        Assert.All(pauses, static pause => Assert.Equal(0.2f, pause, 0.015f));
    }

    [Fact]
    public void A_choir_sings_the_note_that_is_written_for_the_bar()
    {
        var recording = _host.System<AudioSystem>().Record();
        Sounds.Create("choir").Start();
        Run(1);
        var heard = recording.Samples.Where(static (_, i) => i % 2 == 0).Skip(4800).ToArray();
        var period = Enumerable.Range(60, 200).MaxBy(shift => heard.Take(9600).Select((sample, i) => sample * heard[i + shift]).Sum());
        Assert.Equal(440, (float)SoundRecording.Rate / period, 20f);
    }

    [Fact]
    public void A_tune_is_heard_over_its_bass_and_goes_round_without_a_click()
    {
        var recording = _host.System<AudioSystem>().Record();
        Sounds.Create("duet").Start();
        Run(2.5f);
        var left = recording.Samples.Where(static (_, i) => i % 2 == 0).ToArray();
        Assert.InRange(Strength(2000) / Strength(100.25), 0.1, 0.4); // a twentieth as written

        // The piece begins within a note, so nothing is struck where it comes round.
        var joint = left[(int)(1.95f * SoundRecording.Rate)..(int)(2.05f * SoundRecording.Rate)];
        Assert.InRange(joint.Zip(joint.Skip(1), static (one, next) => MathF.Abs(next - one)).Max(), 0.001f, 0.03f);

        double Strength(double hertz) => left.Take(SoundRecording.Rate * 4 / 5)
            .Select((sample, i) => sample * Complex.FromPolarCoordinates(1, Math.Tau * hertz * i / SoundRecording.Rate)).Aggregate(Complex.Add).Magnitude;
    }

    private void Run(float seconds) => _host.Run(seconds, frameRate: 100);
}
