using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine.Animation;
using Engine.Platform;
using Engine.Scenes;

namespace Benchmarks;

/// <summary>At most 0.8 ms a frame for 30 active figures, 0.4 ms for 1,000 particles; steady frames allocate nothing.</summary>
public class AnimationBenchmarks
{
    private const string Prefabs = """
        <object name="unit"><Animator machine="units/unit"/>
          <object name="skin"><use model="units/walker">
            <in name="chest"><object name="hit" layer="IgnoreBullet"><BoxCollider size="0.5 0.9 0.4"/></object></in>
            <in name="head"><object name="headHit" layer="IgnoreBullet"><SphereCollider radius="0.15"/></object></in>
          </use></object>
        </object>
        """;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();
    private Host _host = null!;

    [GlobalSetup(Target = nameof(Figures))]
    public void StartFigures()
    {
        Start("unit", Prefabs);
        for (var i = 0; i < 90; i++)
        {
            var unit = _host.Content.Prefab("unit")!.Copy(new Vector3(i % 10 * 2, 0, i / 10 * 2), Quaternion.Identity);
            var animator = unit.GetComponent<Animator>()!;
            animator.SetBool("Walk", i % 3 != 0);
            animator.SetFloat("MoveType", 1 + i % 5 / 2f);
            unit.SetActive(i < 30);
        }
        Run();
    }

    [GlobalSetup(Target = nameof(Particles))]
    public void StartParticles()
    {
        Start("effect", """
            <object name="effect">
              <particles rate="920" life="1" speed="1 3" loop="true" solid="cube"/>
              <particles rate="80" life="1" speed="1 3" loop="true" solid="cube" gravity="1" meets="Default" bounce="0.3"/>
            </object>
            """);
        var ground = new GameObject("ground");
        ground.AddComponent<Engine.Physics.BoxCollider>().Size = new Vector3(50, 1, 50);
        ground.Copy(new Vector3(0, -1, 0), Quaternion.Identity);
        _host.Content.Prefab("effect")!.Copy();
        Run();
    }

    [GlobalCleanup]
    public void End()
    {
        _host.Dispose();
        _folder.Delete(recursive: true);
    }

    [Benchmark(Description = "a frame of 30 figures, 60 hidden")]
    public void Figures() => _host.Frame();

    [Benchmark(Description = "a frame of 1,000 particles, 80 of them meeting colliders")]
    public void Particles() => _host.Frame();

    private void Start(string name, string prefab)
    {
        Directory.CreateDirectory(Path.Combine(_folder.FullName, "prefabs"));
        File.WriteAllText(Path.Combine(_folder.FullName, "prefabs", name + ".xml"), prefab);
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [Path.GetFullPath("content"), _folder.FullName] });
    }

    private void Run()
    {
        for (var i = 0; i < 200; i++)
            _host.Frame();
    }
}
