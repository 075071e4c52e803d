using Engine.Animation;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Tests.Content;
using Tests.Physics;
using Solids = Engine.Physics.Physics;

namespace Tests.Animation;

/// <summary>The real walker, as the game's own code makes it fall.</summary>
public sealed class RagdollTests : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder().Add("prefabs/walker.xml", "<use model=\"units/walker\"/>");
    private readonly Host _host;

    public RagdollTests() => _host = TestHost.Start(GameContent.Folder, _content.Root);

    public void Dispose()
    {
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
        _host.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void A_pushed_ragdoll_lies_on_the_ground_and_gets_back_exactly_its_rest_pose()
    {
        AddGround();
        var walker = Walker();
        var (bodies, boxes) = (walker.GetComponentsBelow<RigidBody>(), walker.GetComponentsBelow<BoxCollider>());
        var rest = bodies.ConvertAll(body => (body.Transform.LocalPosition, body.Transform.LocalRotation));
        Assert.All(bodies, body => Assert.True(body.IsKinematic));
        Assert.All(boxes, box => Assert.False(box.Enabled));
        Assert.Equal("hips", bodies[0].Name);

        bodies.ForEach(body => body.IsKinematic = false);
        boxes.ForEach(box => box.Enabled = true);
        walker.Transform.FindBelow("head")!.GetComponent<RigidBody>()!.AddForce(new Vector3(0, 0, 900));
        _host.Run(4);
        Assert.All(bodies, body => Assert.InRange(body.Transform.Position.Y, -0.05f, 0.6f));
        var head = walker.Transform.FindBelow("head")!;
        Assert.Equal(0.35f, Vector3.Distance(head.Position, head.Parent!.Position), 0.1f);

        boxes.ForEach(box => box.Enabled = false);
        bodies.ForEach(body => body.IsKinematic = true);
        for (var i = 0; i < bodies.Count; i++)
            (bodies[i].Transform.LocalPosition, bodies[i].Transform.LocalRotation) = rest[i];
        _host.Run(1);
        Assert.Equal(rest, bodies.ConvertAll(body => (body.Transform.LocalPosition, body.Transform.LocalRotation)));
    }

    [Fact]
    public void After_the_animation_phase_a_ray_hits_the_head_where_it_is_drawn()
    {
        var walker = Walker();
        var head = walker.Transform.FindBelow("head")!;
        head.GetComponent<BoxCollider>()!.Enabled = true;
        walker.AddComponent<ClipPlayer>().Play(_host.Content.Asset<Clip>("units/swing_right")!);
        for (var i = 0; i < 30; i++)
        {
            _host.Frame();
            var middle = head.Point(head.GetComponent<BoxCollider>()!.Center);
            Assert.True(Solids.Ray(middle + new Vector3(0, 0, 3), new Vector3(0, 0, -1), out var hit));
            Assert.Equal("head", hit.Collider.Name);
            Assert.True(Vector3.Distance(hit.Point, middle) < 0.25f);
        }
    }

    [Fact]
    public void A_swaying_joint_lags_behind_its_figure_and_comes_back()
    {
        _content.Add("prefabs/flag.xml", "<use model=\"flag\"/>").Add("models/flag.xml", """
            <model><joint name="pole"><joint name="cloth" at="0 2 0" turn="0 0 20" sway="0.5"><box size="0.1 0.5 0.1" at="0 -0.25 0" colour="blood"/></joint></joint></model>
            """);
        _host.Content.Refresh();
        var flag = _host.Content.Prefab("flag")!.Copy();
        var cloth = flag.Transform.FindBelow("cloth")!;
        var still = cloth.LocalRotation;
        _host.Run(0.2f);
        Assert.Equal(0, Turn.Between(cloth.LocalRotation, still), 0.1f);
        var widest = 0f;
        for (var i = 0; i < 12; i++)
        {
            flag.Transform.Position += new Vector3(0.05f, 0, 0);
            _host.Frame();
            widest = Math.Max(widest, Turn.Between(cloth.LocalRotation, still));
        }
        Assert.InRange(widest, 5, 45);
        _host.Run(3);
        Assert.Equal(0, Turn.Between(cloth.LocalRotation, still), 0.2f);
        cloth.GetComponent<Sway>()!.Enabled = false;
        Assert.Equal(still, cloth.LocalRotation);
    }

    private GameObject Walker() => _host.Content.Prefab("walker")!.Copy();

    private static void AddGround()
    {
        var ground = new GameObject("ground");
        ground.AddComponent<BoxCollider>().Size = new Vector3(30, 1, 30);
        ground.Copy(new Vector3(0, -0.5f, 0), Quaternion.Identity);
    }
}
