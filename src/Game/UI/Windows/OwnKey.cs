namespace Korvath;

/// <summary>A key of its own for the button beside it, which is written on it. It is heard while the button's window is in front,
/// and on a card of a shop only while that one is chosen.</summary>
public class OwnKey : Component
{
    /// <summary>Seconds for which its window must have been in front: who pressed "use" on his way to it hasn't chosen yet.</summary>
    internal const float Patience = 0.4f;

    /// <summary>What is left of them for who comes back from a window that lay over it.</summary>
    private const float PatienceAgain = 0.1f;

    /// <summary>The control's name in <see cref="ControlBindings"/>.</summary>
    public string control = "";

    [OnSameElement] public Button button;

    private AbstractDialog? _window;
    private IChosenCard? _card;

    /// <summary>Only a card's: it goes and comes with the choice.</summary>
    private GameObject? _hint;
    private ControlBindings.Binding? _binding;
    private float _time;
    private bool _isKnown;

    /// <summary>A press counts now.</summary>
    public bool IsAwake => _time > Patience;

    protected override void OnCreated()
    {
        _window = GetComponentAbove<AbstractDialog>(withHidden: true);
        _card = GetComponentAbove<IChosenCard>(withHidden: true);
        _binding = ControlBindings.Find(control);
        WindowKeys.ShowKey(button, control);
        _hint = _card is not null ? button.GetComponentBelow<KeyHint>(withHidden: true)?.GameObject : null;
    }

    protected override void OnUpdate()
    {
        var isMeant = _card is not { IsSelected: false };
        _hint.OrNone()?.SetActive(isMeant);
        _time = UIManager.Topmost == _window ? _time + Time.RealDelta : _isKnown ? Patience - PatienceAgain : 0;
        _isKnown |= IsAwake;
        if (isMeant && _binding?.WasPressed == true && IsAwake)
            button.Click();
    }
}
