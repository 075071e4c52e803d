namespace Korvath;

/// <summary>Lists what each key does, or each button of the gamepad.</summary>
public class KeysWindow : AbstractDialog;
