using System.Text;
using BenchmarkDotNet.Attributes;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;

namespace Benchmarks;

/// <summary>At most: copy 0.2 ms, scene 80 ms, record 4 ms each way.</summary>
public class ContentBenchmarks
{
    private readonly string _folder = Directory.CreateTempSubdirectory("benchmark").FullName;
    private Host _host = null!;
    private GameObject _prefab = null!;
    private Record _record = null!;
    private string _text = "";

    [GlobalSetup]
    public void Start()
    {
        Write("prefabs/crate.xml", $"<object><Part mass=\"3\"/>{Parts(29)}</object>");
        Write("scenes/Large.xml", $"<scene>{Parts(2000)}</scene>");
        _host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [_folder] });
        _prefab = _host.Content.Prefab("crate")!;
        _record = new Record { entries = Enumerable.Range(0, 1200).Select(id => new Entry { id = id }).ToList() };
        _text = Json.Write(_record);
        Console.WriteLine($"// The record has {_text.Length / 1000} KB.");
    }

    [GlobalCleanup]
    public void End()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Benchmark(Description = "a prefab of 30 objects copied")]
    public void CopyPrefab()
    {
        Component.Destroy(_prefab.Copy());
        _host.Frame();
    }

    [IterationSetup(Target = nameof(EnterScene))]
    public void ReadInBackground()
    {
        var load = _host.Scenes.Load("Large");
        _host.Frame();
        if (load.IsDone)
            throw new InvalidOperationException("The scene came to life too early to be measured.");
        Thread.Sleep(1000);
    }

    [Benchmark(Description = "a scene of 2,000 objects coming to life")]
    public void EnterScene() => _host.Frame();

    [Benchmark(Description = "a scene of 2,000 objects read")]
    public SceneContent? ReadScene() => _host.Content.ReadScene("Large");

    [Benchmark(Description = "a record to JSON")]
    public string WriteRecord() => Json.Write(_record);

    [Benchmark(Description = "a record from JSON")]
    public Record ReadRecord() => Json.Read<Record>(_text);

    private static string Parts(int count)
    {
        var text = new StringBuilder();
        for (var i = 0; i < count; i++)
            text.Append($"<object name=\"part{i}\" at=\"{i % 50} 0 {i / 50}\"><Part mass=\"{i}\" label=\"part\" next=\"#part{i / 2}\"/></object>\n");
        return text.ToString();
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public class Part : Component
    {
        public float mass;
        public string label = "";
        [Optional] public Part? next;
        public List<int> numbers = [1, 2, 3];

        protected override void OnUpdate() => mass++;
    }

    public class Record
    {
        public List<Entry> entries = [];
    }

    public class Entry
    {
        public int id;
        public int count = 1;
        public int slot = -1;
        public bool purchased = true;
        public float power = 12.5f;
        public string date = "2026’-‘01’-‘01";
    }
}
