namespace Korvath;

/// <summary>Lets a unit move like somebody else.</summary>
public class AnimationVisualModifier : ZombieVisualModifier
{
    /// <summary>Who has these skins goes on all fours, and clips for two legs would break his back.</summary>
    public List<string> exceptSkins = [];

    private bool _isApplied;

    public override void Apply()
    {
        if (_isApplied || Concerned is not { } data || exceptSkins.Contains(_unit!.unitData.skin.name))
            return;
        _isApplied = true;
        _unit.animationController.SetAnimPacks(data.animationPacks);
    }

    public override void Reset()
    {
        if (!_isApplied)
            return;
        _isApplied = false;
        _unit.OrNone()?.animationController.ResetAnimPacks();
    }
}
