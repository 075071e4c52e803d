using Korvath;

namespace GiantChicken;

/// <summary>The chicken bears two hits and resents each third.</summary>
public class GiantChickenShotReaction : Component
{
    public int shotReactionTresh = 3;

    [OnSameElement] public Damageable _damageScript;
    [OnSameElement] public Animator _anim;

    private int _shotsNumber;

    public void ReactOnShot(DamageImpact impact)
    {
        _shotsNumber++;
        if (_shotsNumber < shotReactionTresh)
            return;
        _anim.SetTrigger("IsAngry");
        _shotsNumber = 0;
    }

    protected override void OnCreated() => _damageScript.OnDamageRequest.Add(ReactOnShot);
}
