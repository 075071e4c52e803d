namespace Korvath;

/// <summary>An element that is shown and hidden without being destroyed. It never switches off its own object:
/// searches would lose it, and the messages would not make room for it.</summary>
public abstract class AbstractView : Component
{
    /// <summary>Raised when any view is shown, hidden, enabled or disabled.</summary>
    public static readonly BindableEvent onStateChanged = new();

    /// <summary>The enabled views, in the order of enabling.</summary>
    public static readonly List<AbstractView> all = [];

    /// <summary>The messages move to <see cref="messagePosition"/> while this view shows.</summary>
    public bool needMessagePositionOffset;

    public MessagesPosition messagePosition;

    public bool isShowingNow { get; set; }

    /// <summary>The lowest place that a showing view asks for.</summary>
    public static MessagesPosition lowestPosition
    {
        get
        {
            var lowest = MessagesPosition.Top;
            foreach (var view in all)
                if (view.needMessagePositionOffset && view.isShowingNow && view.messagePosition > lowest)
                    lowest = view.messagePosition;
            return lowest;
        }
    }

    public void Show()
    {
        isShowingNow = true;
        SendStateChanged();
        OnShow();
    }

    public void Hide()
    {
        isShowingNow = false;
        SendStateChanged();
        OnHide();
    }

    public void SetShown(bool show)
    {
        if (show)
            Show();
        else
            Hide();
    }

    /// <summary>For views that write <see cref="isShowingNow"/> themselves.</summary>
    public void SendStateChanged() => onStateChanged.Raise();

    protected abstract void OnShow();

    protected abstract void OnHide();

    protected override void OnEnabled()
    {
        all.Add(this);
        SendStateChanged();
    }

    protected override void OnDisabled()
    {
        all.Remove(this);
        SendStateChanged();
    }
}
