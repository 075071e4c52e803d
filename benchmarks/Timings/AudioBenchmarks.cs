using BenchmarkDotNet.Attributes;
using Engine.Audio;
using Engine.Platform;

namespace Benchmarks;

/// <summary>At most: 32 sounding voices 1 ms a frame, a sound of 1 s rendered in 10 ms, a one-shot without garbage.</summary>
public class AudioBenchmarks
{
    private readonly string _folder = Directory.CreateTempSubdirectory("benchmark").FullName;
    private Host _host = null!;
    private int _bank;

    [GlobalSetup]
    public void Start()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "sounds"));
        File.WriteAllText(Path.Combine(_folder, "sounds", "hum.xml"), "<sound loop=\"true\" most=\"32\"><tone length=\"1\" wave=\"saw\"/></sound>");
        File.WriteAllText(Path.Combine(_folder, "sounds", "tick.xml"), "<sound><tone length=\"0.01\"/></sound>");
        _host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [_folder] });
    }

    [GlobalCleanup]
    public void End()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [GlobalSetup(Target = nameof(Mix))]
    public void StartVoices()
    {
        Start();
        _host.System<AudioSystem>().Record();
        for (var i = 0; i < 32; i++)
            Sounds.Create("hum").Start();
    }

    [Benchmark(Description = "a frame of 32 voices mixed into memory")]
    public void Mix() => _host.Frame();

    [Benchmark(Description = "a one-shot sound and a frame")]
    public void PlayOnce()
    {
        Sounds.Play("tick");
        _host.Frame();
    }

    [GlobalSetup(Target = nameof(Render))]
    public void StartRendering()
    {
        Start();
        _host.System<AudioSystem>().Record();
    }

    /// <summary>The growl of a large throat over a blast: what a costly second of sound is made of.</summary>
    [Benchmark(Description = "a sound of 1 s rendered")]
    public void Render()
    {
        var name = $"sound{++_bank}";
        var text = $"<bank><sound name=\"{name}\"><voice length=\"1\" vowels=\"u o\"/><noise length=\"1\" pass=\"low 6000 700\" drive=\"0.4\"/><tone length=\"1\" pitch=\"190 55\"/></sound></bank>";
        var bank = Sounds.LoadBank(name, System.Text.Encoding.UTF8.GetBytes(text));
        SpinWait.SpinUntil(() => bank.IsLoaded);
        Sounds.Play(name);
        _host.Frame();
    }
}
