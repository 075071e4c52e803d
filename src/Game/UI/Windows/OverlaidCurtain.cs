namespace Korvath;

/// <summary>Takes the letters of a window out of the picture while another one lies over it: they would shine through its shade.</summary>
public class OverlaidCurtain : HudCurtain
{
    private AbstractDialog? _own;

    protected override bool IsCovered => AbstractDialog.all.FindLast(static window => window.IsDimming && window.IsActiveAndEnabled) is { } window && window != _own;

    protected override void OnCreated() => _own = GetComponentAbove<AbstractDialog>();
}
