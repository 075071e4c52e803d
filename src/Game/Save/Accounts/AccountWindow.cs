/*
 * Turns a dialog into a choice that can be awaited. Ask opens the window, shows a button for each
 * account and returns a task that ends with the chosen user or null. Clicks and Close both end in
 * Choose.
 */
using Services.Cloud;

namespace Korvath;

/// <summary>Lets the player choose one of his accounts.</summary>
public class AccountWindow : AbstractDialog
{
    public Button cancelButton;
    public Rows<Button> accountButtons;

    private readonly TaskCompletionSource<CloudUser?> _choice = new();

    /// <summary>None if he closes the window without a choice.</summary>
    public static Task<CloudUser?> Ask(IReadOnlyList<CloudUser> accounts)
    {
        if (UIManager.AccountWindow() is not { } window)
            return Task.FromResult<CloudUser?>(null);
        window.Show(accounts);
        return window._choice.Task;
    }

    public override void ShowSample() => Show([new("1", "Maximiliane Oberhofer"), new("2", "Ola"), new("3", "Player 123456789012")]);

    public override void Close() => Choose(null);

    protected override void OnDestroyed()
    {
        // Changes nothing after a choice, since the first result stays. Without it, a window
        // destroyed in another way would leave the caller of Ask waiting.
        _choice.TrySetResult(null);
        base.OnDestroyed();
    }

    private void Show(IReadOnlyList<CloudUser> accounts)
    {
        accountButtons.Show(accounts.Count, (button, i) =>
        {
            button.GetComponentBelow<Text>()!.Content = Localization.Fill(MultiLanguages.PRACTICE_ACCOUNT, Localization.PlainName(accounts[i].Name));
            button.Clicked.Add(() => Choose(accounts[i]));
        });
    }

    private void Choose(CloudUser? account)
    {
        _choice.TrySetResult(account);
        // The base method, because this class's own Close calls Choose again.
        base.Close();
    }
}
