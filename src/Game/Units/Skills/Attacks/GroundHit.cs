using Korvath;

namespace UniUnit;

/// <summary>Strikes the ground several times, each blow reaching farther.</summary>
public class GroundHit : WeaponAttack
{
    private const float Recovery = 1;

    private ShockWave? _shockWave;
    private Countdown _nextBlow;
    private Countdown _recovery;
    private System.Action? _completed;

    public override void Init(SkillData data)
    {
        prepareDelay = data.prepareDelay;
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        CoolDown(canStart: true);
        if (_nextBlow.IsDue())
            Strike();
        if (_recovery.IsDue())
            DeactivateSkill();
    }

    public override void DoAttack()
    {
        base.DoAttack();
        _shockWave = _currentEquipment as ShockWave;
        if (_shockWave.Exists())
        {
            _shockWave.onComplete.RemoveAll();
            _shockWave.onComplete.Add(_completed ??= Prepare);
            Warn();
        }
        Prepare();
    }

    protected override void TakeBack()
    {
        base.TakeBack();
        _nextBlow.Stop();
        _recovery.Stop();
        if (!_shockWave.Exists())
            return;
        _shockWave.onComplete.RemoveAll();
        _shockWave.Cut();
        _shockWave = null;
    }

    private void Prepare()
    {
        if (_attacksLeft < 1 || !_shockWave.Exists())
            _recovery.Start(Recovery);
        else
            _nextBlow.Start(prepareDelay);
    }

    private void Strike()
    {
        _shockWave!.SetRadiusMultiplier(_shockWave.weaponConfig.fireQueue - _attacksLeft + 1);
        _attacksLeft--;
        _shockWave.Use();
    }
}
