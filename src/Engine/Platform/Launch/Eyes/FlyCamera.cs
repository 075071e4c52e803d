/*
 * Steers the camera it sits on: at each update the mouse turns it first, then the wheel sets the
 * pace and the keys move it along its new axes. F5 and F6 start routines that run on beside the
 * steering. Reload must be set before F5 is pressed.
 */
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A camera that flies where one looks, for building places: W A S D, Q and E, wheel for the pace.</summary>
public sealed class FlyCamera : Component
{
    /// <summary>Opens what is shown once more.</summary>
    internal Func<Task>? Reload;

    private float _pace = 6;
    private int _pictures;

    protected internal override void OnUpdate()
    {
        MouseLook.Turn(Transform);
        // The wheel multiplies, so it works alike at low and high pace: from 6, a movement of 1
        // gives 7.2 and one of -1 gives 5.
        _pace = Math.Clamp(_pace * MathF.Pow(1.2f, Mouse.Wheel), 0.3f, 200);
        Move();
        if (Keys.WasPressed(Key.F5))
            StartRoutine(LoadAnew());
        if (Keys.WasPressed(Key.F6))
            StartRoutine(SavePicture());
    }

    private void Move()
    {
        var way = new Vector3(Between(Key.A, Key.D), Between(Key.Q, Key.E), Between(Key.S, Key.W));
        Transform.Position += Vector3.Transform(way, Transform.Rotation) * _pace * Time.RealDelta;
    }

    private static float Between(Key back, Key forth) => (Keys.IsHeld(forth) ? 1 : 0) - (Keys.IsHeld(back) ? 1 : 0);

    private IEnumerator<Wait> LoadAnew()
    {
        Host.Current.Content.Refresh();
        yield return Wait.For(Reload!());
        // Cameras that came with the loaded scene would otherwise compete with this one.
        Eye.Close(except: GetComponent<Camera>()!);
    }

    private IEnumerator<Wait> SavePicture()
    {
        yield return Wait.EndOfFrame;
        var file = $"pictures/fly-{++_pictures}.png";
        using var picture = Picture.OfScreen();
        picture.Save(file);
        // A point ten units ahead is enough to give the direction, so the printed options bring
        // this view back.
        var (from, towards) = (Transform.Position, Transform.Position + Transform.Forward * 10);
        Console.WriteLine(FormattableString.Invariant(
            $"{file} --from \"{from.X:0.##} {from.Y:0.##} {from.Z:0.##}\" --towards \"{towards.X:0.##} {towards.Y:0.##} {towards.Z:0.##}\""));
    }
}
