using BenchmarkDotNet.Attributes;
using Engine.Platform;
using Engine.Platform.Launch;
using Korvath;

namespace Benchmarks;

/// <summary>At most: a kill 20 µs, saving 100 KB 1 ms; flags and numbers of the device without garbage.</summary>
public class SaveBenchmarks
{
    private const int Levels = 650;

    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [ContentFolder.Find()] });
    private readonly SaveData _large = SaveData.Default(new AuthorizationAccount());
    private string _text = "";
    private string _encrypted = "";

    [GlobalSetup]
    public void Start()
    {
        _host.Scenes.Load("MenuScene");
        _host.Frame();
        _host.Frame();
        PlayerDataManager.Data.StatisticWeapons.SetWeaponKill(12);
        for (var i = 0; i < Levels; i++)
            _large.Locations.Add(new LocationSave(i, LocationGroupType.Classic, opened: true));
        _text = _large.ToJson();
        _encrypted = AESCryptography.ToAes256(_text);
        Console.WriteLine($"The record has {_text.Length / 1000} KB.");
    }

    [GlobalCleanup]
    public void End() => _host.Dispose();

    [Benchmark(Description = "a kill counted and queued")]
    public void CountKill() => PlayerDataManager.Data.StatisticWeapons.SetWeaponKill(12);

    [Benchmark(Description = "100 KB as text")]
    public string ToJson() => _large.ToJson();

    [Benchmark(Description = "100 KB encrypted")]
    public string Encrypt() => AESCryptography.ToAes256(_text);

    [Benchmark(Description = "100 KB saved at once")]
    public string Save() => AESCryptography.ToAes256(_large.ToJson());

    [Benchmark(Description = "100 KB decrypted and read")]
    public SaveData Read() => SaveData.Parse(AESCryptography.FromAes256(_encrypted));

    [Benchmark(Description = "a flag and a number of the device")]
    public int ReadKeys() => PlayerLocalDataController.Instance.vibration.Value ? PlayerLocalDataController.Instance.KillCount.Value : 0;
}
