using Engine.Scenes;
using Korvath;

namespace Tests.Level;

/// <summary>On a phone both thumbs lie on the glass all the time.</summary>
public sealed class ThumbTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>He stood there until he had lifted them, while who held a key or a stick walked at once.</summary>
    [Theory]
    [InlineData(false, 1000, 450, 3)]
    [InlineData(true, 1000, 450, 3)]
    [InlineData(true, 1100, 267, 2)] // where he will fire
    [InlineData(true, 1100, 267, 3)]
    public void Thumbs_that_lie_there_before_he_can_move_walk_and_turn_as_soon_as_they_push(bool isOnHisWay, float rightX, float rightY, int fingers)
    {
        _world.Run(3);
        if (isOnHisWay)
            _world.Loader.LoadLevel(showExitCutscene: false, 1, offsetTime: 2);
        else
            GameGUIManager.Instance!.OpenSettingsWindow();
        _world.Run(1.5f);
        Vector2[] places = [new(180, 180), new(rightX, rightY), new(900, 500)]; // the third may go along with the right thumb
        for (var finger = 0; finger < fingers; finger++)
            _world.Device.Touch(finger, places[finger]);
        _world.Run(0.2f);
        if (isOnHisWay)
            _world.Arrive();
        else
            UIManager.Topmost!.escButton.Click();
        _world.Run(1);

        var (heading, turned) = (FP_Controller.Instance!.Transform.Angles.Y, 0f);
        for (var way = 1; way <= 50; way++)
        {
            _world.Device.MoveFinger(0, places[0] + new Vector2(0, isOnHisWay ? 50 : way)); // in one go, or slowly
            for (var finger = 1; finger < fingers; finger++)
                _world.Device.MoveFinger(finger, places[finger] + new Vector2(way, 0));
            _world.Run(0.02f);
            var next = Turn.Difference(heading, FP_Controller.Instance.Transform.Angles.Y);
            Assert.True(next - turned < 1, "the view begins with a jerk");
            turned = next;
        }
        Assert.Equal(1, PlayerInputController.Instance!.MoveInput().Z, 0.01f);
        Assert.Equal(12.5f, turned, 1f); // without what shows that he pushes
        Assert.False(PlayerInputController.Instance.PullsTrigger());
    }

    /// <summary>Beside him a mouse turned the view at once, and a held trigger had to be pulled anew.</summary>
    [Fact]
    public void A_thumb_that_fired_until_a_window_came_turns_the_view_when_that_has_gone_and_fires_no_more()
    {
        _world.Run(3);
        PlayerLocalDataController.Instance.touchInpuSensitivity.Value = 2;
        var trigger = new Vector2(1100, 267);
        _world.Device.Touch(0, trigger);
        _world.Run(0.2f);
        Assert.True(PlayerInputController.Instance!.PullsTrigger());
        GameGUIManager.Instance!.OpenSettingsWindow();
        _world.Run(1);
        UIManager.Topmost!.escButton.Click();
        _world.Run(1);
        var heading = FP_Controller.Instance!.Transform.Angles.Y;
        for (var way = 1; way <= 50; way++)
        {
            _world.Device.MoveFinger(0, trigger + new Vector2(way, 0));
            _world.Run(0.02f);
        }
        Assert.Equal(30, Turn.Difference(heading, FP_Controller.Instance.Transform.Angles.Y), 4f);
        Assert.False(PlayerInputController.Instance.PullsTrigger());
    }

    /// <summary>The settings for looking around say nothing about the thumb that fires. Its last way was taken for a look, and the crosshair jumped off the target.</summary>
    [Fact]
    public void A_thumb_that_leaves_the_fire_button_on_its_way_turns_the_view_as_far_as_ever()
    {
        _world.Run(3);
        PlayerLocalDataController.Instance.touchInpuSensitivity.Value = 3;
        var trigger = new Vector2(1100, 267);
        _world.Device.Touch(0, trigger);
        _world.Run(0.2f);
        var heading = FP_Controller.Instance!.Transform.Angles.Y;
        _world.Device.MoveFinger(0, trigger + new Vector2(20, 0));
        _world.Device.Lift(0);
        _world.Run(0.2f);
        Assert.Equal(6, Turn.Difference(heading, FP_Controller.Instance.Transform.Angles.Y), 0.5f);
    }

    /// <summary>The hand that holds the phone touches its edge, and trembles too. It took the stick from the thumb, and ended the lesson that shows where that is.</summary>
    [Fact]
    public void What_only_lies_on_the_glass_leaves_the_stick_to_the_thumb()
    {
        _world.Run(3);
        GameGUIManager.Instance!.OpenSettingsWindow();
        _world.Run(1);
        var (palm, thumb) = (new Vector2(40, 60), new Vector2(250, 250));
        _world.Device.Touch(0, palm);
        _world.Run(0.2f);
        UIManager.Topmost!.escButton.Click();
        _world.Run(1);

        var touches = 0;
        FP_Joystick.Instance!.onClick.Add(() => touches++);
        for (var step = 0; step < 50; step++)
        {
            _world.Device.MoveFinger(0, palm + new Vector2(step % 3));
            _world.Run(0.02f);
        }
        Assert.Equal(0, touches);
        _world.Device.Touch(1, thumb);
        for (var way = 1; way <= 50; way++)
        {
            _world.Device.MoveFinger(0, palm + new Vector2(way % 3));
            _world.Device.MoveFinger(1, thumb + new Vector2(0, way));
            _world.Run(0.02f);
        }
        Assert.Equal(1, PlayerInputController.Instance!.MoveInput().Z, 0.01f);
    }

    /// <summary>News, offers and lessons wait until he is at rest, and they waited for ever: no thumb is quite still.</summary>
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(15, false, false)]
    [InlineData(1, true, false)]
    public void Thumbs_that_only_tremble_put_off_nothing_that_opens_by_itself(float pixels, bool isPractising, bool isAtRest)
    {
        _world.Run(2);
        if (isPractising)
            ShootingGalleryManager.Instance!.BeginPractice();
        Vector2[] thumbs = [new(180, 180), new(1000, 450)];
        for (var thumb = 0; thumb < thumbs.Length; thumb++)
            _world.Device.Touch(thumb, thumbs[thumb]);
        for (var time = 0f; time < 4; time += 0.05f)
        {
            for (var thumb = 0; thumb < thumbs.Length; thumb++)
                _world.Device.MoveFinger(thumb, thumbs[thumb] + new Vector2(MathF.Sin(5 * time), MathF.Cos(7 * time)) * pixels);
            _world.Run(0.05f);
        }
        Assert.Equal(isAtRest, FreeMoment.IsScreenFree);
    }
}
