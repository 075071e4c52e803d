using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Platform.Launch;
using Korvath;

namespace Benchmarks;

/// <summary>At most: a text 50 ns without garbage, the files of two languages 30 ms, another language 5 ms.</summary>
public class TextBenchmarks
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, ContentRoots = [ContentFolder.Find()] });
    private int _language;

    [GlobalSetup]
    public void Start() => MultiLanguages.InitializeLanguage();

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a text by its property")]
    public string ReadProperty() => MultiLanguages.START_GAME;

    [Benchmark(Description = "a text by its key")]
    public string? ReadKey() => Localization.Instance.GetTextByKey("START_GAME");

    [Benchmark(Description = "another language, its files read")]
    public void ChangeLanguage() => MultiLanguages.SetLanguage(_language = _language % 9 + 1);
}
