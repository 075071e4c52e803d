namespace Korvath;

/// <summary>Draws the borders in which the aim aids catch.</summary>
public class DebugCheatMenu : AbstractCheatMenu
{
    public SwitchButton aimAssistantButton;
    public SwitchButton autoshootButton;

    /// <summary>Tells that the borders have no size, since the player has switched the aids off.</summary>
    public GameObject aidsAreOff;

    public override void UpdateView()
    {
        var settings = PlayerLocalDataController.Instance;
        aidsAreOff.SetActive(!settings.aimAssistance.Value || !settings.autoshoot.Value);
    }

    protected override void OnStarted()
    {
        aimAssistantButton.onStateChanged.Add(static isOn => Drawer.showAimAssistantGraphics = isOn);
        autoshootButton.onStateChanged.Add(static isOn => Drawer.showAutoshootGraphics = isOn);
    }

    private static ObjectProjectionDrawer Drawer => ObjectProjectionDrawer.Instance!;
}
