using Engine.Animation;
using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Animation;

/// <summary>What clips do to figures beyond turning their joints.</summary>
public sealed class FigureTests : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder()
        .Add("prefabs/walker.xml", """<object><Animator/><object name="skin" scale="1.5"><use model="units/walker"><Animator/></use></object><object name="lamp" off="true"/></object>""")
        .Add("animations/test/reach.xml", """
            <clip length="1">
              <pose at="0"><turn chest="10 20 0" forearm.r="-40 0 0"/><place hand.r="0.2 1.2 0.45"/></pose>
              <pose at="1"><turn chest="-10 -20 0"/><place hand.r="0.2 1.2 0.45"/></pose>
            </clip>
            """)
        .Add("animations/test/blink.xml", """<clip length="1"><pose at="0"><alpha lamp="1"/></pose><pose at="0.5" show="lamp"/><pose at="0.8" hide="lamp"/><pose at="1"><alpha lamp="0.2"/></pose><call at="1" name="Over"/></clip>""")
        .Add("animations/test/nod.xml", """<clip length="1"><pose at="0"><turn head="30 0 0" thigh.r="30 0 0"/></pose></clip>""")
        .Add("animations/test/machine.xml", """
            <machine><state name="Reach" clip="reach"/><layer name="upper" below="spine" weight="0"><state name="Nod" clip="nod"/></layer></machine>
            """);

    private readonly Host _host;

    public FigureTests() => _host = TestHost.Start(GameContent.Folder, _content.Root);

    public void Dispose()
    {
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
        _host.Dispose();
        _content.Dispose();
    }

    [Fact]
    public void A_hand_stays_at_its_place_in_the_figure_while_the_body_turns()
    {
        var walker = _host.Content.Prefab("walker")!.Copy();
        var animator = walker.GetComponent<Animator>()!;
        animator.Machine = _host.Content.Asset<StateMachine>("test/machine");
        var figure = walker.Transform.FindBelow("walker")!;
        for (var i = 0; i < 55; i++)
        {
            _host.Frame();
            var hand = figure.InversePoint(figure.FindBelow("hand.r")!.Position);
            Assert.True(Vector3.Distance(hand, new Vector3(0.2f, 1.2f, 0.45f)) < 0.01f, $"{hand} in frame {i}");
        }
    }

    [Fact]
    public void A_layer_moves_only_what_lies_below_its_joint_and_as_much_as_it_weighs()
    {
        var walker = _host.Content.Prefab("walker")!.Copy();
        var animator = walker.GetComponent<Animator>()!;
        animator.TakeFigure(walker.GetComponentsBelow<Animator>()[1]);
        animator.Machine = _host.Content.Asset<StateMachine>("test/machine");
        var (head, thigh) = (walker.Transform.FindBelow("head")!, walker.Transform.FindBelow("thigh.r")!);
        var (headAtRest, thighAtRest) = (head.LocalRotation, thigh.LocalRotation);
        _host.Frame();
        Assert.Single(walker.GetComponentsBelow<Animator>());
        Assert.Equal(0, Turn.Between(head.LocalRotation, headAtRest), 0.1f);
        animator.SetLayerWeight(animator.FindLayer("upper"), 0.5f);
        _host.Frame();
        Assert.Equal(15, Turn.Between(head.LocalRotation, headAtRest), 0.1f);
        Assert.Equal(0, Turn.Between(thigh.LocalRotation, thighAtRest), 0.1f);
    }

    [Fact]
    public void A_clip_plays_without_a_machine_and_may_be_wound_to_any_moment()
    {
        var walker = _host.Content.Prefab("walker")!.Copy();
        var lamp = walker.Transform.FindBelow("lamp")!.GameObject;
        var group = lamp.AddComponent<AlphaGroup>();
        group.Alpha = 0.4f;
        var player = walker.AddComponent<ClipPlayer>();
        player.Play(_host.Content.Asset<Clip>("test/blink")!);
        var (first, second) = (walker.AddComponent<Ending>(), _host.Content.Prefab("walker")!.Copy().AddComponent<Ending>());
        second.GameObject.AddComponent<ClipPlayer>().Play(player.Clip!);
        first.Next = second.GameObject;
        var shown = 0;
        for (var i = 0; i < 61; i++)
        {
            _host.Frame();
            shown += lamp.ActiveSelf ? 1 : 0;
        }
        Assert.Equal((18, false, 1), (shown, player.IsPlaying, player.Time));
        Assert.Equal((1, 0), (first.Heard, second.Heard));
        player.Time = 0.5f;
        Assert.Equal((true, 0.6f), (lamp.ActiveSelf, MathF.Round(group.Alpha, 3)));
        walker.SetActive(false);
        Assert.Equal((false, 0.4f), (lamp.ActiveSelf, group.Alpha));
    }

    /// <summary>He stood there for one picture as he was built, with hanging arms.</summary>
    [Fact]
    public void Whom_a_clip_shows_is_in_his_own_pose_at_once()
    {
        _content.Add("animations/test/scene.xml", """<clip length="1"><pose at="0.5" show="actor"/></clip>""")
            .Add("prefabs/stage.xml", """<object><object name="actor" off="true"><use model="units/walker"><ClipPlayer clip="test/nod" playOnShow="true"/></use></object></object>""");
        _host.Content.Refresh();
        var stage = _host.Content.Prefab("stage")!.Copy();
        var (actor, head) = (stage.Transform.FindBelow("actor")!.GameObject, stage.Transform.FindBelow("head")!);
        var atRest = head.LocalRotation;
        stage.AddComponent<ClipPlayer>().Play(_host.Content.Asset<Clip>("test/scene")!);
        for (var frame = 0; frame < 60 && !actor.ActiveSelf; frame++)
            _host.Frame();
        Assert.Equal((true, 30), (actor.ActiveSelf, MathF.Round(Turn.Between(head.LocalRotation, atRest))));
    }

    /// <summary>It means the sound of a step beside it, and a film's walker slid through the hall with stiff legs.</summary>
    [Fact]
    public void A_clip_that_calls_Play_goes_on()
    {
        _content.Add("animations/test/step.xml", """<clip length="1"><call at="0.1" name="Play"/></clip>""");
        _host.Content.Refresh();
        var player = _host.Content.Prefab("walker")!.Copy().AddComponent<ClipPlayer>();
        player.Play(_host.Content.Asset<Clip>("test/step")!);
        _host.Run(0.5f);
        Assert.Equal(0.5f, player.Time, 0.05f);
    }

    [Theory]
    [InlineData(3, false, 3)]
    [InlineData(3, true, 1)]
    [InlineData(0, false, 0)]
    public void The_shotgun_takes_as_many_cartridges_as_it_needs_until_the_trigger_stops_it(int needed, bool isStopped, int inserted)
    {
        var hands = _host.Content.Prefab("hands/shotgun")!.Copy();
        var (animator, counter) = (hands.GetComponent<Animator>()!, hands.AddComponent<CartridgeCounter>());
        animator.SetInt("NeedInsert", needed);
        animator.SetBool("StopReload", isStopped);
        animator.Play("Reload");
        for (var i = 0; i < 300; i++)
            _host.Frame();
        Assert.Equal(("Idle", inserted, needed - inserted), (animator.GetState().Name, counter.Inserted, animator.GetInt("NeedInsert")));
    }

    [Fact]
    public void The_content_check_names_what_clips_and_machines_get_wrong()
    {
        using var content = new ContentFolder()
            .Add("prefabs/figure.xml", """<object><object name="arm.r"/></object>""")
            .Add("animations/a.xml", """
                <clip length="1">
                  <pose at="0"><turn arm.l="0 0 0" leg.r="0 0 0"/></pose>
                  <pose at="2"/>
                </clip>
                """)
            .Add("animations/m.xml", """
                <machine>
                  <state name="A" clip="a"/> <state name="B" clip="b"/>
                  <go from="A" to="C" after="1"/>
                  <go from="A" to="B" when="Run"/>
                  <go from="B" to="A"/>
                </machine>
                """);
        Assert.Equal(
            [
                "animations/a.xml:2: nothing is called 'leg.r'",
                "animations/a.xml:3: at: 2 is not within the clip's 1 seconds",
                "animations/m.xml:2: there is no clip 'b'",
                "animations/m.xml:3: there is no state 'C'",
                "animations/m.xml:4: there is no parameter 'Run'",
                "animations/m.xml:5: <go> needs when or after",
            ],
            ContentCheck.Run([content.Root]).Select(fault => fault.ToString()));
    }

    /// <summary>Hides another player in the moment in which its clip would call, too.</summary>
    private sealed class Ending : Component
    {
        [RunTime] public GameObject? Next;
        [RunTime] public int Heard;

        public void Over()
        {
            Heard++;
            Next?.SetActive(false);
            Next?.SetActive(true);
        }
    }

    private sealed class CartridgeCounter : Component
    {
        [RunTime] public int Inserted;

        public void BulletInsert() => Inserted++;
    }
}
