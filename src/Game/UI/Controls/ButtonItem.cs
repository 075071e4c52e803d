namespace Korvath;

/// <summary>A button of a window with the look of its state.</summary>
public class ButtonItem
{
    public GameObject root;
    public Button button;

    public virtual void SetButtonState(bool active)
    {
        if (button.Exists())
            button.Interactable = active;
    }

    public virtual void AddClickListener(Action action) => button.OrNone()?.Clicked.Add(action);

    public virtual void RemoveClickListener(Action action) => button.OrNone()?.Clicked.Remove(action);

    public virtual void RemoveAllClickListeners() => button.OrNone()?.Clicked.RemoveAll();

    public void SetActive(bool active) => root.OrNone()?.SetActive(active);
}

/// <summary>Pales while it can't be pressed.</summary>
public class ButtonItemCG : ButtonItem
{
    public const float PaleAlpha = 0.6f;

    public AlphaGroup cg;

    public override void SetButtonState(bool active)
    {
        base.SetButtonState(active);
        if (cg.Exists())
            cg.Alpha = active ? 1 : PaleAlpha;
    }
}

/// <summary>Spare: tabs show their mark by a <see cref="CategoryButtonViewItem"/>. Asks for its state and for a mark that calls the player.</summary>
public class ButtonItemCGWithAlert : ButtonItemCG
{
    public RectTransform _alert;

    private Func<bool> _checkStateFunc = static () => false;
    private Func<bool> _checkAlertFunc = static () => false;

    public void Init(Func<bool> checkState, Func<bool> checkAlert)
    {
        _checkStateFunc = checkState;
        _checkAlertFunc = checkAlert;
        UpdateView();
    }

    public void UpdateView()
    {
        SetButtonState(_checkStateFunc());
        SetAlertState(_checkStateFunc() && _checkAlertFunc());
    }

    public void SetAlertState(bool show) => _alert.OrNone()?.GameObject.SetActive(show);
}
