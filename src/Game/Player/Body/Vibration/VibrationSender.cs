namespace Korvath;

/// <summary>Spare: the device trembles by <see cref="VibratorWrapper"/>. Lets receivers near by pass on a pulse to the player's hands.</summary>
public class VibrationSender : Component
{
    public long durationTime = 100;
    public float effectDistance = 1;
    public bool vibrateOnAwake;

    /// <summary>The sender, how far it reaches, and its milliseconds.</summary>
    public static event Action<GameObject, float, long>? onActionVibrate;

    public void DoVibration() => Vibrate(durationTime);

    public void DoVibrationOverride(long milliseconds) => Vibrate(milliseconds);

    public void Vibrate(long time) => onActionVibrate?.Invoke(GameObject, effectDistance, time);

    protected override void OnEnabled()
    {
        if (vibrateOnAwake)
            DoVibration();
    }
}
