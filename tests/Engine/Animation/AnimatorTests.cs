using Engine.Animation;
using Engine.Platform;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private const string Machine = """
        <machine>
          <bool name="Walk"/> <float name="Pace" value="1"/> <float name="Kind" value="1"/> <bool name="Death"/> <trigger name="Attack"/> <int name="Type"/>
          <state name="Idle" clip="idle"><Speaker word="idle"/></state>
          <state name="Walk" speed="Pace" by="Kind"><clip name="walk" at="1"/><clip name="stride" at="2"/></state>
          <state name="Spin Up" clip="swing"><Speaker word="swing"/></state>
          <state name="Fall" clip="fall"/>
          <go from="any" to="Fall" when="Death" fade="0.1"/>
          <go from="Idle" to="Walk" when="Walk" fade="0.2"/>
          <go from="Walk" to="Idle" when="not Walk" fade="0.2"/>
          <go from="any" to="Spin Up" when="Attack and Type is 2" fade="0.1"/>
          <go from="Spin Up" to="Idle" after="0.95" fade="0.15"/>
        </machine>
        """;

    private static readonly List<string> Heard = [];

    private readonly ContentFolder _content = new ContentFolder()
        .Add("animations/test/idle.xml", """<clip length="1" loop="true"><pose at="0"><turn spine="3 0 0"/></pose></clip>""")
        .Add("animations/test/walk.xml", """<clip length="0.8" loop="true" second="mirrored"><pose at="0"><turn leg.r="-30 0 0" leg.l="30 0 0"/></pose><call at="0" name="FootL"/><call at="0.8" name="FootR"/></clip>""")
        .Add("animations/test/stride.xml", """<clip length="1.2" loop="true"><pose at="0"><turn leg.r="-50 0 0"/></pose><call at="0.3" name="Step"/></clip>""")
        .Add("animations/test/swing.xml", """<clip length="1"><pose at="0.5"><turn spine="0 90 0"/></pose><pose at="1" like="0"/><call at="0.5" name="Hit"/><call at="0.97" name="End"/></clip>""")
        .Add("animations/test/fall.xml", """<clip length="0.5"><pose at="0.5"><turn spine="90 0 0"/><move hips="0 -0.8 0"/></pose></clip>""")
        .Add("animations/test/unit.xml", Machine)
        .Add("animations/test/kept.xml", Machine.Replace("<machine>", """<machine keep="true">"""))
        .Add("prefabs/figure.xml", """
            <object name="figure"><Animator machine="test/unit"/><Receiver/>
              <object name="hips" at="0 1 0"><object name="spine" turn="10 0 0"><object name="head"/></object><object name="leg.r"/><object name="leg.l"/></object>
            </object>
            """);

    private readonly Host _host;

    public AnimatorTests()
    {
        Heard.Clear();
        _host = TestHost.Start(_content.Root);
    }

    public void Dispose()
    {
        Assert.DoesNotContain(Log.Entries, entry => entry.Level == LogLevel.Error);
        _host.Dispose();
        _content.Dispose();
    }

    /// <summary>In a loop, in a mix that leans to one clip, and while the state fades out.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(144)]
    public void Each_call_of_a_clip_comes_exactly_once_for_each_pass(int frameRate)
    {
        var animator = Figure();
        animator.SetBool("Walk", true);
        animator.Play("Walk");
        _host.Run(4.1f, frameRate);
        Assert.Equal((6, 5), (Count("FootL"), Count("FootR")));

        Heard.Clear();
        animator.SetFloat("Kind", 1.8f);
        animator.Play("Walk");
        _host.Run(5 * (0.8f * 0.2f + 1.2f * 0.8f) - 0.2f, frameRate);
        Assert.Equal((5, 0), (Count("Step"), Count("FootL")));

        animator.SetBool("Walk", false);
        animator.Play("Spin Up");
        _host.Run(3, frameRate);
        Assert.Equal((1, 1), (Count("Hit"), Count("End")));
        Assert.Equal("Idle", animator.GetState().Name);
    }

    [Fact]
    public void A_played_state_is_current_in_the_next_frame_and_starts_anew()
    {
        var animator = Figure();
        animator.Play("Spin Up");
        Assert.Equal("Idle", animator.GetState().Name);
        _host.Run(0.4f);
        Assert.Equal("Spin Up", animator.GetState().Name);
        Assert.InRange(animator.GetState().NormalisedTime, 0.38f, 0.42f);
        animator.Play("Spin Up");
        animator.Play("unknown");
        _host.Frame();
        Assert.InRange(animator.GetState().NormalisedTime, 0.001f, 0.02f);
    }

    [Fact]
    public void A_trigger_waits_for_its_way_and_the_state_that_is_left_stays_current()
    {
        var animator = Figure();
        _host.Frame();
        animator.SetTrigger("Attack");
        _host.Run(0.3f);
        Assert.Equal("Idle", animator.GetState().Name);
        Heard.Clear();
        animator.SetInt("Type", 2);
        _host.Run(0.05f);
        Assert.Equal(("Idle", true), (animator.GetState().Name, animator.IsInTransition()));
        Assert.Equal("swing entered", Heard[^1]);
        _host.Run(0.1f);
        Assert.Equal(("Spin Up", false), (animator.GetState().Name, animator.IsInTransition()));
        Assert.Equal("idle left", Heard[^1]);
        _host.Run(2);
        Assert.Equal("Idle", animator.GetState().Name);
        Assert.False(animator.GetBool("Attack"));
    }

    [Theory]
    [InlineData("test/unit", "Idle", false)]
    [InlineData("test/kept", "Fall", true)]
    public void Hiding_resets_a_machine_that_is_not_kept(string machine, string state, bool isDead)
    {
        var animator = Figure();
        animator.Machine = _host.Content.Asset<StateMachine>(machine);
        var (hips, spine) = (animator.Transform.FindBelow("hips")!, animator.Transform.FindBelow("spine")!);
        animator.SetBool("Death", true);
        _host.Run(0.4f);
        Assert.True(hips.LocalPosition.Y < 0.5f);
        animator.GameObject.SetActive(false);
        Assert.Equal(isDead, hips.LocalPosition.Y < 0.5f);
        animator.SetFloat("Pace", 3);
        animator.GameObject.SetActive(true);
        _host.Frame();
        Assert.Equal((state, isDead, 3), (animator.GetState().Name, animator.GetBool("Death"), animator.GetFloat("Pace")));
        if (!isDead)
            Assert.Equal((1, 13), (hips.LocalPosition.Y, MathF.Round(spine.LocalAngles.X)));
    }

    [Fact]
    public void Switched_off_it_freezes_the_pose_and_keeps_the_state()
    {
        var prefab = _host.Content.Prefab("figure")!;
        prefab.GetComponent<Animator>()!.Enabled = false;
        var animator = Figure();
        var spine = animator.Transform.FindBelow("spine")!;
        _host.Run(0.5f);
        Assert.Equal(10, spine.LocalAngles.X, 0.01f);
        animator.Enabled = true;
        animator.Play("Spin Up");
        _host.Run(0.45f);
        animator.Enabled = false;
        var frozen = spine.LocalAngles;
        Heard.Clear();
        _host.Run(1);
        Assert.Equal(frozen, spine.LocalAngles);
        Assert.Empty(Heard);
        animator.Enabled = true;
        _host.Run(0.1f);
        Assert.Equal(("Spin Up", 1), (animator.GetState().Name, Count("Hit")));
    }

    [Fact]
    public void What_no_clip_names_belongs_to_code_and_clips_are_replaced_by_name()
    {
        var animator = Figure();
        var head = animator.Transform.FindBelow("head")!;
        head.LocalScale = new Vector3(2);
        head.LocalAngles = new Vector3(0, 40, 0);
        animator.ReplaceClip("idle", _host.Content.Asset<Clip>("test/fall"));
        _host.Run(0.6f);
        Assert.Equal(0.2f, animator.Transform.FindBelow("hips")!.LocalPosition.Y, 0.001f);
        Assert.Equal((2, 40), (head.LocalScale.X, MathF.Round(head.LocalAngles.Y)));
        Assert.Equal(0.5f, animator.Clips.Single(clip => clip.Name == "idle").Length);
        animator.RestoreClips();
        animator.Machine = null;
        _host.Run(0.1f);
        Assert.Equal((1, 10), (animator.Transform.FindBelow("hips")!.LocalPosition.Y, MathF.Round(animator.Transform.FindBelow("spine")!.LocalAngles.X)));
    }

    [Fact]
    public void A_call_may_hide_or_destroy_its_own_figure()
    {
        var animator = Figure();
        animator.GetComponent<Receiver>()!.HidesOnHit = true;
        animator.Play("Spin Up");
        _host.Run(2);
        Assert.False(animator.GameObject.IsActive);
        Assert.Equal((1, 0), (Count("Hit"), Count("End")));
        Assert.Equal("swing left", Heard[^1]);
    }

    private static int Count(string call) => Heard.Count(heard => heard == call);

    private Animator Figure() => _host.Content.Prefab("figure")!.Copy().GetComponent<Animator>()!;

    private sealed class Receiver : Component
    {
        public bool HidesOnHit;

        public void FootL() => Heard.Add("FootL");

        public void FootR() => Heard.Add("FootR");

        public void Step() => Heard.Add("Step");

        public void End() => Heard.Add("End");

        public void Hit()
        {
            Heard.Add("Hit");
            if (HidesOnHit)
                GameObject.SetActive(false);
        }
    }

    private sealed class Speaker : StateBehaviour
    {
        public string word = "";

        public override void OnEntered(Animator animator, AnimatorState state) => Heard.Add($"{word} entered");

        public override void OnLeft(Animator animator, AnimatorState state) => Heard.Add($"{word} left");
    }
}
