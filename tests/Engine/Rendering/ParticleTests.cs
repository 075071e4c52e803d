using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Rendering;

public sealed class ParticleTests : IDisposable
{
    private readonly ContentFolder _content = new();
    private readonly Host _host;

    public ParticleTests() => _host = TestHost.Start(_content.Root);

    public void Dispose()
    {
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
        _host.Dispose();
        _content.Dispose();
    }

    [Theory]
    [InlineData("bounce=\"0.1\"", 1)]
    [InlineData("", 0)]
    public void A_particle_reports_a_collider_once_and_ends_there_unless_it_bounces(string bounce, int left)
    {
        var floor = new GameObject("floor");
        floor.AddComponent<BoxCollider>().Size = new Vector3(10, 1, 10);
        floor.Copy(new Vector3(0, -0.5f, 0), Quaternion.Identity);
        var effect = Effect($"""burst="1" life="5" speed="0" gravity="1" meets="All" solid="cube" {bounce}""");
        _host.Run(3);
        Assert.Equal(left, effect.ParticleCount);
        var hit = Assert.Single(effect.GetComponent<Burnt>()!.Hits);
        Assert.Equal(("floor", Vector3.UnitY), (hit.GameObject.Name, hit.Normal));
        Assert.Equal(0, hit.Point.Y, 0.001f);
    }

    [Fact]
    public void Showing_starts_anew_stopping_lets_the_living_finish_and_max_holds()
    {
        var effect = Effect("""burst="4" rate="100" max="20" life="0.5" duration="9" solid="cube" """);
        _host.Run(0.1f);
        Assert.InRange(effect.ParticleCount, 12, 15);
        _host.Run(1);
        Assert.Equal(20, effect.ParticleCount);
        effect.Stop();
        _host.Run(0.2f);
        Assert.True(effect is { IsPlaying: true, IsEmitting: false, ParticleCount: > 0 and < 20 });
        _host.Run(0.4f);
        Assert.False(effect.IsPlaying);
        effect.GameObject.SetActive(false);
        effect.GameObject.SetActive(true);
        _host.Frame();
        Assert.InRange(effect.ParticleCount, 4, 6);
    }

    private ParticleSystem Effect(string attributes)
    {
        _content.Add("prefabs/effect.xml", $"""<particles at="0 1 0" {attributes}><Burnt/></particles>""");
        _host.Content.Refresh();
        return _host.Content.Prefab("effect")!.Copy().GetComponent<ParticleSystem>()!;
    }

    private sealed class Burnt : Component
    {
        [Engine.Content.RunTime] public List<ParticleHit> Hits = [];

        protected override void OnParticleHit(ParticleHit hit) => Hits.Add(hit);
    }
}
