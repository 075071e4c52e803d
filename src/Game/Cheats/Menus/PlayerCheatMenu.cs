namespace Korvath;

/// <summary>The player's health and armour, and the end of the wave.</summary>
public class PlayerCheatMenu : AbstractCheatMenu
{
    private const int Everything = 1000;
    private const int Some = 10;

    public SwitchButton godMode;
    public Button increaseToMaxHP;
    public Button addHP;
    public Button removeHP;
    public Button overheal;
    public Button increaseToMaxArmor;
    public Button addArmor;
    public Button removeArmor;
    public Button killAll;

    public override void UpdateView() => godMode.Init(PlayerHealthController.GodMode);

    protected override void OnCreated()
    {
        godMode.onStateChanged.Add(static isOn => PlayerHealthController.GodMode = isOn);
        OnClick(increaseToMaxHP, static player => Heal(player, Everything));
        OnClick(addHP, static player => Heal(player, Some));
        OnClick(removeHP, static player => player.RemoveHealth(Some));
        OnClick(overheal, static player => player.ApplyOverhealDEBUG());
        OnClick(increaseToMaxArmor, static player => player.AddArmor(Everything));
        OnClick(addArmor, static player => player.AddArmor(Some));
        OnClick(removeArmor, static player => player.RemoveArmor(Some));
        killAll.Clicked.Add(static () => SpawnManager.Instance.OrNone()?.KillAll());
    }

    private static void Heal(PlayerHealthController player, int points) => player.HealPlayer(points, force: false, revive: false, playSound: true);

    private static void OnClick(Button button, Action<PlayerHealthController> change) => button.Clicked.Add(() =>
    {
        if (PlayerHealthController.Instance.OrNone() is { } player)
            change(player);
        else
            Log.Info("There is no player to change.");
    });
}
