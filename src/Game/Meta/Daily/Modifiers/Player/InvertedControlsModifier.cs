namespace Korvath;

/// <summary>Up is down, and left is right, for the view alone.</summary>
public class InvertedControlsModifier : PlayerVisualModifier
{
    public override void Apply()
    {
        if (Concerned is { } data)
            PlayerInputController.Instance.OrNone()?.SetInvertedControls(data.hasInvertedLook);
    }

    public override void Reset() => PlayerInputController.Instance.OrNone()?.SetInvertedControls(false);
}
