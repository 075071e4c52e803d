namespace Korvath;

/// <summary>Spare: the device trembles by <see cref="VibratorWrapper"/>. Feels the vibrations of senders near by.</summary>
public class VibrationReceiver : Component
{
    protected override void OnEnabled() => VibrationSender.onActionVibrate += Feel;

    protected override void OnDisabled() => VibrationSender.onActionVibrate -= Feel;

    private void Feel(GameObject sender, float distance, long time)
    {
        if (distance > Vector3.Distance(sender.Transform.Position, Transform.Position))
            VibratorWrapper.Vibrate();
    }
}
