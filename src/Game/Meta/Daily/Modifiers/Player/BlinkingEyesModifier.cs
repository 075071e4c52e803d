namespace Korvath;

/// <summary>His eyes fall shut now and then.</summary>
public class BlinkingEyesModifier : PlayerVisualModifier
{
    public override void Apply()
    {
        if (CanApplyModifier())
            EyeScreenView.Instance.OrNone()?.Show();
    }

    public override void Reset() => EyeScreenView.Instance.OrNone()?.Hide();
}
