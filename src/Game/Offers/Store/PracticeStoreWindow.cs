using Services.Store;

namespace Korvath;

/// <summary>Asks the player whether he pays, and leaves no doubt that it isn't real money.</summary>
public class PracticeStoreWindow : AbstractDialog
{
    public Image icon;
    public Text nameText;
    public Text priceText;

    /// <summary>What he has now and afterwards, or what he lacks.</summary>
    public Text balanceText;

    public Button buyButton;
    public Button cancelButton;

    private readonly TaskCompletionSource<bool> _answer = new();

    /// <summary>False if he closes the window, whichever way.</summary>
    public static Task<bool> Ask(StoreOrder order)
    {
        if (UIManager.PracticeStoreWindow() is not { } window)
            return Task.FromResult(false);
        window.Show(order);
        return window._answer.Task;
    }

    public override void ShowSample() => Show(new StoreOrder(new StoreProduct("complete_set_starter", 4.99m, IsOnce: true), 3));

    public override void Close() => Answer(false);

    protected override void OnStarted()
    {
        buyButton.Clicked.Add(() => Answer(true));
    }

    protected override void OnDestroyed()
    {
        _answer.TrySetResult(false);
        base.OnDestroyed();
    }

    private void Show(StoreOrder order)
    {
        var face = ProductFace.Of(order.Product.Id);
        icon.SetAddressableSprite(face.Icon);
        nameText.Content = face.Name;
        priceText.Content = PracticeStore.Write(order.Product.Price);
        var canPay = order.Missing <= 0;
        balanceText.Content = canPay
            ? Localization.Fill(MultiLanguages.PRACTICE_BALANCE, PracticeStore.Write(order.Balance), PracticeStore.Write(-order.Missing))
            : Localization.Fill(MultiLanguages.PRACTICE_LACK, PracticeStore.Write(order.Missing), PracticeStore.Write(PracticeStore.DailyPay));
        buyButton.Interactable = canPay;
    }

    private void Answer(bool pays)
    {
        _answer.TrySetResult(pays);
        base.Close();
    }
}
