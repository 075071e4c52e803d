using Engine.Physics;

namespace Korvath;

/// <summary>A place in which the HUD offers a button that opens a window; the shop's, unless it names another.
/// Places side by side share a button: it belongs to the one that the player reached last.</summary>
public abstract class ButtonZoneTrigger : AbstractZoneTrigger
{
    /// <summary>Metres to the next place, which he may mean already.</summary>
    private const float Step = 3;

    private const float ToCounter = 1.5f;

    /// <summary>Degrees by which he may look past a counter at which he stands.</summary>
    private const float Preference = 30;

    private static readonly List<ButtonZoneTrigger> _offering = [];

    protected virtual GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.shopButton;

    protected virtual void Offer(GameGUIManager hud, bool isOffered) => hud.showShopButton = isOffered;

    /// <summary>Tells the player who comes for the first time what the place is for.</summary>
    protected virtual Task Introduce() => Task.CompletedTask;

    /// <summary>The player stands here and sees the button.</summary>
    protected virtual void OnOffered() { }

    protected override void OnStartCustomAction() { }

    protected override async void OnTriggerEnterCustomAction()
    {
        await Introduce();
        if (!inTrigger || _guiManager is not { } hud)
            return;
        _offering.Remove(this);
        _offering.Add(this);
        TakeButton(hud);
        OnOffered();
        if (!IsShoping())
            hud.ShowOffers();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        Withdraw();
    }

    /// <summary>Whoever walks from here into a portal must not take the button along.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Withdraw() && _guiManager is { } hud)
            hud.SwitchView(ButtonOf(hud).view, false);
    }

    protected override bool IsShoping() => false;

    protected override string GetTutorialZoneKey() => "";

    private bool SharesButton(ButtonZoneTrigger other, GameGUIManager hud) => other.ButtonOf(hud) == ButtonOf(hud);

    private void TakeButton(GameGUIManager hud)
    {
        Offer(hud, true);
        if (ButtonOf(hud).button.OrNone() is not { } button)
            return;
        button.onClick.RemoveAll();
        button.onClick.Add(OpenMeant);
    }

    /// <summary>Who walks on along the counters still stands at this one: he means the one at which he looks.
    /// Whom a lesson holds can't turn to the counter that he is to open.</summary>
    private void OpenMeant()
    {
        var meant = this;
        if (_guiManager is { } hud && FP_Controller.Instance.OrNone() is { canControl: true, Transform: var player })
            meant = all.OfType<ButtonZoneTrigger>().Where(zone => zone == this || zone.CouldBeMeant(this, hud, player.Position))
                .MinBy(zone => zone.Aside(player) - (zone.inTrigger ? Preference : 0));
        meant!.OpenWindow();
    }

    private bool CouldBeMeant(ButtonZoneTrigger instead, GameGUIManager hud, Vector3 player) =>
        IsActiveAndEnabled && SharesButton(instead, hud) && IsNear(player) && !CanNotTriggerEnter();

    /// <summary>Degrees from where he looks to the counter. One comes to it along -z.</summary>
    private float Aside(Transform player)
    {
        var way = Transform.Position - Transform.Forward * ToCounter - player.Position;
        return Turn.Between(player.Forward, way with { Y = 0 });
    }

    private bool IsNear(Vector3 player) => GetComponent<Collider>() is { } place && Vector3.Distance(place.ClosestPoint(player), player) < Step;

    /// <summary>Leaves the button to the place beside it in which the player still stands. True if there is none.</summary>
    private bool Withdraw()
    {
        if (!_offering.Remove(this) || _guiManager is not { } hud)
            return false;
        if (_offering.FindLast(zone => SharesButton(zone, hud)) is { } neighbour)
        {
            neighbour.TakeButton(hud);
            return false;
        }
        Offer(hud, false);
        return true;
    }
}
