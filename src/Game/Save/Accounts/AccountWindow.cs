using Services.Cloud;

namespace Korvath;

/// <summary>Lets the player choose one of his accounts.</summary>
public class AccountWindow : AbstractDialog
{
    public Button cancelButton;
    public RectTransform content;

    /// <summary>The hidden pattern of an account's button.</summary>
    public Button accountButton;

    private readonly TaskCompletionSource<CloudUser?> _choice = new();

    /// <summary>None if he closes the window without a choice.</summary>
    public static Task<CloudUser?> Ask(IReadOnlyList<CloudUser> accounts)
    {
        if (UIManager.AccountWindow() is not { } window)
            return Task.FromResult<CloudUser?>(null);
        window.Show(accounts);
        return window._choice.Task;
    }

    protected override void OnDestroyed()
    {
        _choice.TrySetResult(null);
        base.OnDestroyed();
    }

    private void Show(IReadOnlyList<CloudUser> accounts)
    {
        cancelButton.Clicked.Add(() => Choose(null));
        foreach (var account in accounts)
        {
            var button = Copy(accountButton, content);
            button.GameObject.SetActive(true);
            button.GetComponentBelow<Text>()!.Content = Localization.PlainName(account.Name);
            button.Clicked.Add(() => Choose(account));
        }
    }

    private void Choose(CloudUser? account)
    {
        _choice.TrySetResult(account);
        UIManager.CloseWindow(windowTag);
    }
}
