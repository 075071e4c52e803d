namespace Korvath;

/// <summary>He has hardly any health. What was his own he gets back with his weapon, see <see cref="DailyLoan"/>.</summary>
public class HPValueModifier : PlayerVisualModifier
{
    private bool _isApplied;

    public override void Apply()
    {
        if (_isApplied || Concerned is not { } data || PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        _isApplied = true;
        player.SetHealth(data.playerHealth);
        player.SetArmor(data.playerArmor);
    }

    public override void Reset() => _isApplied = false;
}
