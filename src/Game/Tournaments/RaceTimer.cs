namespace Korvath;

/// <summary>The time left in a race.</summary>
public partial class RaceTimer : AbstractView
{
    protected override void OnShow() { }

    protected override void OnHide() { }
}
