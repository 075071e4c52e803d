namespace Korvath;

/// <summary>While the player is badly hurt his heart is heard, faster as he nears death, and the medkits' button beats with it.</summary>
public class HeartbeatView : Component
{
    /// <summary>Seconds from beat to beat at full health, of which the player keeps the share of his health.</summary>
    public float slowest = 2;

    /// <summary>Seconds from beat to beat near death.</summary>
    public float fastest = 0.55f;

    /// <summary>How much the medkit grows with a beat.</summary>
    public float swell = 0.2f;
    public SoundReference sound;
    public ShortcutViewItem button;
    public Image glow;

    private float _sinceBeat;

    protected override void OnUpdate()
    {
        var player = PlayerHealthController.Instance.OrNone();
        if (player?.IsRedScreenOn() != true)
        {
            _sinceBeat = float.PositiveInfinity;
            if (glow.Enabled)
                Show(0);
            return;
        }
        var pause = Math.Max(fastest, slowest * player.HP.Health / player.MaxHP);
        _sinceBeat += Time.Delta;
        if (_sinceBeat >= pause)
        {
            _sinceBeat = 0;
            Sounds.Play(sound);
        }
        Show(button.currentItem.OrNone()?.GetCount() > 0 ? 1 - _sinceBeat / pause : 0);
    }

    private void Show(float strength)
    {
        glow.Enabled = strength > 0;
        glow.Colour = glow.Colour with { W = strength };
        button.itemIcon.Transform.LocalScale = new Vector3(1 + swell * strength * strength);
    }
}
