using Engine.Input;

namespace Korvath;

/// <summary>A panel over the running game in which whoever tries something out takes what he needs. It is no window of the game, and the fight goes on behind it.</summary>
public class CheatHUDWindow : Singleton<CheatHUDWindow>
{
    private const Key OpenKey = Key.F1;

    public static readonly BindableEvent onWindowClosed = new();

    public Text currentMenuText;
    public Button openButton;
    public Button closeButton;
    public GameObject root;
    public List<ButtonCheatMenu> buttonCheats = [];

    private AbstractCheatMenu? _currentMenu;

    /// <summary>The panel is open: others wait with what would cover it.</summary>
    public static bool IsActive { get; private set; }

    public static void Close() => Instance?.ClosePanel();

    /// <summary>The first tab is refreshed here, before its own start.</summary>
    protected override void AwakeSingleton()
    {
        IsActive = false;
        root.SetActive(false);
        openButton.Clicked.Add(Open);
        closeButton.Clicked.Add(Close);
        foreach (var tab in buttonCheats)
            tab.button.Clicked.Add(() => ShowMenu(tab.menu));
        ShowMenu(buttonCheats[0].menu);
    }

    protected override void OnUpdate()
    {
        if (Keys.WasPressed(OpenKey))
            Toggle();
        if (IsActive && DeviceControls.Instance.OrNone()?.bindings is { } bindings)
            Step((bindings.nextTab.WasPressed ? 1 : 0) - (bindings.previousTab.WasPressed ? 1 : 0));
    }

    /// <summary>A reload of the scene takes the panel along while it is open. Nobody may wait for it then.</summary>
    protected override void OnDestroyed()
    {
        if (Instance is null || Instance == this)
            IsActive = false;
    }

    private void Toggle()
    {
        if (IsActive)
            Close();
        else
            Open();
    }

    private void Open()
    {
        root.SetActive(true);
        ShowMenu(_currentMenu ?? buttonCheats[0].menu);
        openButton.GameObject.SetActive(false);
        GameGUIManager.Instance.OrNone()?.HideGUI(isDead: false);
        IsActive = true;
    }

    private void ClosePanel()
    {
        root.SetActive(false);
        openButton.GameObject.SetActive(true);
        IsActive = false;
        PlayerDataManager.Save(); // or what he took is gone with the program
        onWindowClosed.Raise();
    }

    private void ShowMenu(AbstractCheatMenu menu)
    {
        _currentMenu.OrNone()?.OnHide();
        _currentMenu = menu;
        currentMenuText.Content = menu.nameMenu;
        foreach (var tab in buttonCheats)
            tab.look.SetState(tab.menu == menu);
        menu.OnShow();
    }

    private void Step(int way)
    {
        var next = buttonCheats.FindIndex(tab => tab.menu == _currentMenu) + way;
        if (way != 0 && next >= 0 && next < buttonCheats.Count)
            buttonCheats[next].button.Click();
    }

    /// <summary>A tab and what it shows.</summary>
    public class ButtonCheatMenu
    {
        public Button button;
        public AbstractCheatMenu menu;
        public CategoryButtonViewItem look;
    }
}
