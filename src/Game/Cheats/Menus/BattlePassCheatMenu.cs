using System.Globalization;

namespace Korvath;

/// <summary>Gathers experience while the panel is open, and hands it to the pass when it closes.</summary>
public class BattlePassCheatMenu : AbstractCheatMenu
{
    public Button add10;
    public Button add50;
    public Button add100;
    public Button add200;
    public Button add500;
    public Button add1000;
    public Button resetExp;
    public Button buyLevel;
    public Text addExperienceTotalText;

    private int _addExperienceTotal;

    private static BattlePassManager? _bpManager => BattlePassManager.Instance.OrNone();

    public void AddExperience(int value)
    {
        _addExperienceTotal += value;
        UpdateText();
    }

    public void ResetExperience() => AddExperience(-_addExperienceTotal);

    public void UpdateText() => addExperienceTotalText.Content = _addExperienceTotal.ToString(CultureInfo.InvariantCulture);

    protected override void OnStarted()
    {
        foreach (var (button, amount) in (ReadOnlySpan<(Button, int)>)[(add10, 10), (add50, 50), (add100, 100), (add200, 200), (add500, 500), (add1000, 1000)])
            button.Clicked.Add(() => AddExperience(amount));
        resetExp.Clicked.Add(ResetExperience);
        buyLevel.Clicked.Add(static () => _bpManager?.PurchaseLevel(isValidPurchase: false));
        CheatHUDWindow.onWindowClosed.Add(OnWindowClosed);
    }

    protected override void OnDestroyed() => CheatHUDWindow.onWindowClosed.Remove(OnWindowClosed);

    private void OnWindowClosed()
    {
        _bpManager?.AddExperience(_addExperienceTotal);
        ResetExperience();
    }
}
