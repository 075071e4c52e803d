namespace Korvath;

/// <summary>Where the player puts his control buttons.</summary>
public partial class CustomControlsWindow : AbstractDialog
{
    /// <summary>A new layout was confirmed: whatever follows it reads it anew.</summary>
    public static readonly BindableEvent onUpdateView = new();
}
