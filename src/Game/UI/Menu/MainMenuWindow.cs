namespace Korvath;

/// <summary>The main menu of the menu scene.</summary>
public partial class MainMenuWindow : Component;
