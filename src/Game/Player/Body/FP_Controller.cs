namespace Korvath;

/// <summary>Moves the player: walking, running, jumping, crouching.</summary>
public partial class FP_Controller : Component
{
    public static FP_Controller? Instance => SceneInstance<FP_Controller>.Get();

    /// <summary>Turns walking, looking and jumping on or off.</summary>
    public void MovementPlayerSwitch(bool enable) { }
}
