using Engine.Platform;
using Engine.Scenes;

namespace Tests.Scenes;

/// <summary>The order of hooks, on which most couplings of the game rest.</summary>
public sealed class LifecycleTests : IDisposable
{
    private static readonly List<string> Heard = [];
    private readonly Host _host = TestHost.Start();

    public LifecycleTests() => Heard.Clear();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_copy_is_created_top_down_then_enabled_inside_the_call_and_started_before_the_next_phase()
    {
        var copy = Tree("a", Tree("b")).Copy();
        Expect("a created, b created, a enabled, b enabled");
        _host.Frame();
        Expect("a started, b started, a update, b update, a late, b late");
        copy.SetActive(false);
        Expect("a disabled, b disabled");
        copy.SetActive(true);
        Expect("a enabled, b enabled");
        Component.Destroy(copy);
        Assert.True(copy.Exists());
        _host.Frame();
        Expect("a update, b update, a late, b late, a disabled, b disabled, a destroyed, b destroyed");
        Assert.False(copy.Exists());
    }

    [Fact]
    public void A_hidden_object_comes_to_life_when_first_shown()
    {
        var template = Tree("a", Tree("b"));
        template.SetActive(false);
        var copy = template.Copy();
        copy.AddComponent<Witness>().Label = "late";
        _host.Frame();
        Expect("");
        Assert.Null(GameObject.FindFirst<Witness>());
        copy.SetActive(true);
        Expect("a created, late created, b created, a enabled, late enabled, b enabled");
    }

    [Fact]
    public void What_is_destroyed_in_its_own_creation_hears_nothing_more_and_is_not_found()
    {
        var original = Tree("a", Tree("b"));
        original.GetComponent<Witness>()!.InCreated = "destroy";
        original.Copy();
        _host.Frame();
        Expect("a created");
        Assert.Null(GameObject.FindFirst<Witness>());
    }

    [Fact]
    public void A_gate_that_hides_keeps_all_below_it_from_life()
    {
        var gate = Tree("gate", Tree("b"));
        gate.GetComponent<Witness>()!.InCreated = "hide";
        var copy = gate.Copy();
        _host.Frame();
        Expect("gate created");
        copy.SetActive(true);
        Expect("b created, gate enabled, b enabled");
    }

    [Fact]
    public void A_disabled_component_hears_no_frame_and_keeps_its_routines()
    {
        var witness = Tree("a").Copy().GetComponent<Witness>()!;
        witness.StartRoutine(witness.Count(3));
        witness.Enabled = false;
        for (var i = 0; i < 4; i++)
            _host.Frame();
        Expect("a created, a enabled, a 0, a disabled, a 1, a 2");
    }

    [Fact]
    public void A_search_inside_creation_finds_what_is_not_created_yet()
    {
        var seeker = Tree("seeker", Tree("b"));
        seeker.GetComponent<Witness>()!.InCreated = "seek";
        seeker.Copy();
        Assert.Contains("seeker found 2", Heard);
    }

    [Fact]
    public void References_inside_a_copied_tree_point_into_the_copy()
    {
        var original = Tree("a", Tree("b"));
        var inner = original.Transform[0].GameObject.GetComponent<Witness>()!;
        original.GetComponent<Witness>()!.Friend = inner;
        var copy = original.Copy();
        Assert.Same(copy.Transform[0].GameObject.GetComponent<Witness>(), copy.GetComponent<Witness>()!.Friend);
    }

    [Fact]
    public void A_copy_lacks_a_part_that_was_just_destroyed_but_is_whole_if_all_of_the_original_was()
    {
        var original = Tree("a", Tree("b"), Tree("c")).Copy();
        Component.Destroy(original.Transform[0].GameObject);
        Assert.Equal("c", Assert.Single(original.Copy().Transform.Children).Name);
        Component.Destroy(original);
        Assert.Equal(2, original.Copy().Transform.ChildCount);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(12)]
    public void A_hundred_ticks_of_a_tenth_last_ten_seconds(int frameRate)
    {
        var witness = Tree("a").Copy().GetComponent<Witness>()!;
        var routine = witness.StartRoutine(witness.Tick(100));
        while (routine.IsRunning)
            _host.Frame(1f / frameRate);
        Assert.InRange(Time.Now, 9.99, 10 + 1.01 / frameRate);
    }

    [Fact]
    public void A_routine_stopped_from_inside_runs_to_its_next_wait_and_ends_with_its_object()
    {
        var witness = Tree("a").Copy().GetComponent<Witness>()!;
        Heard.Clear();
        witness.StartRoutine(witness.StopInside());
        _host.Frame();
        _host.Frame();
        Assert.Contains("after stop", Heard);
        Assert.DoesNotContain("after wait", Heard);

        var counting = witness.StartRoutine(witness.Count(9));
        witness.GameObject.SetActive(false);
        Assert.False(counting.IsRunning);
    }

    [Fact]
    public void An_event_may_change_its_own_list_while_it_is_raised()
    {
        var happened = new BindableEvent();
        var calls = "";
        void Second() => calls += "2";
        happened.Bind(() => calls += "bound ");
        happened.Add(() => { calls += "1"; happened.Remove(Second); happened.Add(() => calls += "3"); });
        happened.Add(Second);
        happened.Add(Second);
        happened.Raise();
        Assert.Equal("bound 122", calls);
        happened.RemoveAll();
        calls = "";
        happened.Raise();
        Assert.Equal("bound ", calls);
    }

    [Fact]
    public async Task Tasks_resume_on_the_frames_of_the_game()
    {
        var resumedAt = 0.0;
        async Task Run()
        {
            await Wait.Seconds(0.5f);
            resumedAt = Time.Now;
        }
        var task = Run();
        while (!task.IsCompleted)
            _host.Frame();
        await task;
        Assert.InRange(resumedAt, 0.5, 0.52);
    }

    /// <summary>Else the runner would wait after a test for whatever the game still waits for.</summary>
    [Fact]
    public void What_the_game_begins_comes_back_to_its_own_frames_whoever_calls_them()
    {
        Assert.IsNotType<MainThread>(SynchronizationContext.Current);
        _host.Frame();
        Assert.IsType<MainThread>(SynchronizationContext.Current);
    }

    private static void Expect(string hooks)
    {
        Assert.Equal(hooks, string.Join(", ", Heard));
        Heard.Clear();
    }

    private static GameObject Tree(string name, params GameObject[] children)
    {
        var item = new GameObject(name);
        item.AddComponent<Witness>().Label = name;
        foreach (var child in children)
            child.Transform.SetParent(item.Transform, keepWorld: false);
        return item;
    }

    private sealed class Witness : Component
    {
        public string Label = "";
        public string InCreated = "";
        public Witness? Friend;

        public IEnumerator<Wait> Count(int to)
        {
            for (var i = 0; i < to; i++)
            {
                Say(i.ToString());
                yield return Wait.Frame;
            }
        }

        public IEnumerator<Wait> Tick(int ticks)
        {
            for (var i = 0; i < ticks; i++)
                yield return Wait.Seconds(0.1f);
        }

        public IEnumerator<Wait> StopInside()
        {
            yield return Wait.Frame;
            StopAllRoutines();
            Heard.Add("after stop");
            yield return Wait.Frame;
            Heard.Add("after wait");
        }

        protected override void OnCreated()
        {
            Say("created");
            if (InCreated == "destroy")
                Destroy(GameObject);
            else if (InCreated == "hide")
                GameObject.SetActive(false);
            else if (InCreated == "seek")
                Say($"found {GameObject.FindAll<Witness>().Count}");
        }

        protected override void OnEnabled() => Say("enabled");

        protected override void OnStarted() => Say("started");

        protected override void OnUpdate() => Say("update");

        protected override void OnLateUpdate() => Say("late");

        protected override void OnDisabled() => Say("disabled");

        protected override void OnDestroyed() => Say("destroyed");

        private void Say(string what) => Heard.Add($"{Label} {what}");
    }
}
