using Engine.Input;

namespace Korvath;

/// <summary>Spare: the player turns by <see cref="FP_CameraLook"/>. Turns the player about by a key or button.</summary>
public class FP_FastTurn : Component
{
    private static bool turn;

    public float turnSpeed = 5.5f;
    public float turnAngle = 180;
    [Optional] public Button? leftTurn;
    [Optional] public Button? rightTurn;

    private Quaternion targetRotation;

    public void LeftTurn() => Begin(turnAngle);

    public void RightTurn() => Begin(-turnAngle);

    protected override void OnStarted()
    {
        leftTurn.OrNone()?.Clicked.Add(LeftTurn);
        rightTurn.OrNone()?.Clicked.Add(RightTurn);
    }

    protected override void OnUpdate()
    {
        if (Keys.WasPressed(Key.Q))
            LeftTurn();
        else if (Keys.WasPressed(Key.E))
            RightTurn();
        if (!turn)
            return;
        Transform.Rotation = Turn.MoveTowards(Transform.Rotation, targetRotation, turnSpeed * 100 * Time.Delta);
        turn = Transform.Rotation != targetRotation;
    }

    private void Begin(float angle)
    {
        targetRotation = Transform.Rotation * Turn.About(Vector3.UnitY, angle);
        turn = true;
    }
}
