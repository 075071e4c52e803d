namespace Korvath;

/// <summary>A price that rolls down when there is less left to pay.</summary>
public class SkinPriceView : Component
{
    private const float RollTime = 1;

    /// <summary>It has rolled to its end.</summary>
    public BindableEvent onAnimationEnded = new();

    public Text priceText;

    /// <summary>Stands beside an amount, and not beside a word: what leads to the bank costs no money of the game.</summary>
    public GameObject moneySign;

    private int _currentMoneyCount = -1;

    public void UpdateView(int oldCount, int newCount)
    {
        Tween.CancelAll(GameObject);
        if (newCount >= oldCount)
        {
            SetMoneyText(newCount);
            return;
        }
        SetMoneyText(oldCount);
        Tween.Value(GameObject, oldCount, newCount, RollTime, count => SetMoneyText((int)count)).Ease(EasingType.easeOutSine).OnEnd(onAnimationEnded.Raise);
    }

    public void SetMoneyText(int money)
    {
        if (money == _currentMoneyCount)
            return;
        _currentMoneyCount = money;
        moneySign.SetActive(true);
        priceText.Content = AppUtilities.FormatMoneyToString(money);
    }

    public void SetText(string text)
    {
        Tween.CancelAll(GameObject);
        _currentMoneyCount = -1;
        moneySign.SetActive(false);
        priceText.Content = text;
    }
}
