namespace Korvath;

/// <summary>The floor is ice.</summary>
public class IceRinkModifier : PlayerVisualModifier
{
    /// <summary>The grip is a share for each frame, and mustn't hang on how long this one took.</summary>
    private const float Frame = 1f / 60;

    public override void Apply()
    {
        if (Concerned is { } data)
            FP_Controller.Instance.OrNone()?.SetFriction(data.frictionQ * Frame);
    }

    public override void Reset() => FP_Controller.Instance.OrNone()?.ResetFriction();
}
