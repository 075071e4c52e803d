namespace Korvath;

/// <summary>The stick that appears under the finger and moves the player.</summary>
public partial class FP_Joystick : Component
{
    public static FP_Joystick? Instance => SceneInstance<FP_Joystick>.Get();

    public void Enable(bool enable) { }
}
