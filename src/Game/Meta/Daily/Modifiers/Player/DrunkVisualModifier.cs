namespace Korvath;

/// <summary>Steps and view go their own ways.</summary>
public class DrunkVisualModifier : CameraFilterVisualModifier
{
    public override void Apply()
    {
        base.Apply();
        if (Concerned is { } data)
            PlayerInputController.Instance.OrNone()?.SetDrunkControls(data.hasDrunkControls, data);
    }

    public override void Reset()
    {
        base.Reset();
        PlayerInputController.Instance.OrNone()?.SetDrunkControls(false, null);
    }
}
