using Engine.Animation;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Interface;

public sealed class TweenTests : IDisposable
{
    private readonly Host _host = TestHost.Start();
    private readonly GameObject _owner = new GameObject("owner").Copy();
    private readonly List<float> _steps = [];
    private readonly List<string> _told = [];

    public void Dispose() => _host.Dispose();

    // Ten frames of 0.1 s; the expected values are those of each step, the words what was told meanwhile.
    public static TheoryData<string, string, string> Courses => new()
    {
        { "plain", "2.5 5 7.5 10", "start end" },
        { "delayed", "0 2.5 5 7.5 10", "start end" },
        { "without duration", "10", "start end" },
        { "paused, in game time", "0 0 0 0 0 0 0 0 0 0", "start" },
        { "paused, in real time", "2.5 5 7.5 10", "start end" },
        { "paused, on the screen", "2.5 5 7.5 10", "start end" },
        { "owner hidden", "2.5 5 7.5 10", "start end" },
        { "owner destroyed after two frames", "2.5 5", "start" },
        { "cancelled after two frames", "2.5 5", "start" },
        { "back and forth", "2.5 5 7.5 10 7.5 5 2.5 0 2.5 5", "start" },
    };

    [Theory]
    [MemberData(nameof(Courses))]
    public void A_tween_runs_its_course(string act, string steps, string told)
    {
        if (act.StartsWith("paused"))
            Time.Scale = 0;
        if (act.EndsWith("on the screen"))
            _owner.Transform.SetParent(new GameObject("screen", new RectTransform()).Copy().AddComponent<Canvas>().Transform);
        var tween = Tween.Value(_owner, 0f, 10f, act == "without duration" ? 0 : 0.4f, _steps.Add)
            .OnStart(() => _told.Add("start")).OnEnd(() => _told.Add("end")).InRealTime(act.EndsWith("real time"));
        if (act == "delayed")
            tween.Delay(0.3f);
        if (act == "back and forth")
            tween.BackAndForth();
        if (act == "owner hidden")
            _owner.SetActive(false);

        for (var frame = 0; frame < 10; frame++)
        {
            if (frame == 2 && act.StartsWith("owner destroyed"))
                Component.Destroy(_owner);
            if (frame == 2 && act.StartsWith("cancelled"))
                Tween.CancelAll(_owner);
            _host.Frame(0.1f);
        }
        Assert.Equal(steps, string.Join(' ', _steps.Select(step => MathF.Round(step, 2))));
        Assert.Equal(told, string.Join(' ', _told));
        Assert.Equal(act is "back and forth" or "paused, in game time", Tween.HasAny(_owner));
    }

    [Fact]
    public void Several_tweens_write_one_property_and_a_path_passes_through_its_points()
    {
        Tween.Scale(_owner, 3, 0.1f);
        Tween.Scale(_owner, 5, 0.3f);
        Tween.Path(_owner, [new(0, 0, 0), new(0, 4, 0), new(4, 4, 0), new(4, 0, 0), new(4, -4, 0), new(8, -4, 0), new(8, 0, 0)], 0.4f);
        _host.Frame(0.1f);
        _host.Frame(0.1f);
        Assert.Equal(new Vector3(4, 0, 0), _owner.Transform.Position);
        _host.Frame(0.1f);
        _host.Frame(0.1f);
        Assert.Equal(new Vector3(8, 0, 0), _owner.Transform.Position);
        Assert.Equal(new Vector3(5), _owner.Transform.LocalScale);
    }

    [Theory]
    [InlineData(EasingType.easeInQuad, 0.25f)]
    [InlineData(EasingType.easeOutQuart, 0.9375f)]
    [InlineData(EasingType.easeInOutCubic, 0.5f)]
    [InlineData(EasingType.easeOutBounce, 0.765625f)]
    [InlineData(EasingType.easeOutBack, 1.0877f)]
    [InlineData(EasingType.notUsed, 0.5f)]
    [InlineData(EasingType.animationCurve, 0.5f)]
    public void Easings_have_their_middle_where_it_belongs(EasingType easing, float middle)
    {
        Assert.Equal(middle, Easing.Apply(easing, 0.5f), 3);
        Assert.Equal((0, 1), (MathF.Round(Easing.Apply(easing, 0), 3), MathF.Round(Easing.Apply(easing, 1), 3)));
    }
}
