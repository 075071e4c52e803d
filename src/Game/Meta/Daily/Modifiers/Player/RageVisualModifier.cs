namespace Korvath;

/// <summary>He sees red, and can't walk slowly.</summary>
public class RageVisualModifier : CameraFilterVisualModifier
{
    public override void Apply()
    {
        base.Apply();
        if (!CanApplyModifier())
            return;
        RageScreenView.Instance.OrNone()?.Show();
        PlayerInputController.Instance.OrNone()?.SetRageMoveAcceleration(true);
    }

    public override void Reset()
    {
        base.Reset();
        RageScreenView.Instance.OrNone()?.Hide();
        PlayerInputController.Instance.OrNone()?.SetRageMoveAcceleration(false);
    }
}
