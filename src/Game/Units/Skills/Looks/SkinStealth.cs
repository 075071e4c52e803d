using Korvath;

namespace UniUnit;

/// <summary>Fades a unit out and in again by an effect of its skin.</summary>
public class SkinStealth : Skill
{
    private string _skinEffectName = "";
    private float _visibleTime;
    private float _invisibleTime;
    private float _fadeInTime;
    private float _fadeOutTime;
    private StealthState _state = StealthState.Visible;
    private float _time;
    private float _maxTime;

    public enum StealthState
    {
        FadeOut = 1,
        Invisible = 2,
        FadeIn = 3,
        Visible = 4,
    }

    public StealthState State => _state;

    public override void Init(SkillData data)
    {
        priority = data.priority;
        cullDownTime = data.culldown;
        _skinEffectName = data.skinEffectName;
        (_visibleTime, _invisibleTime, _fadeInTime, _fadeOutTime) = (data.visibleTime, data.invisibleTime, data.fadeInTime, data.fadeOutTime);
        base.Init(data);
        unit.healthController.OnDead.Add(Show);
    }

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }

    public override void UpdateSkill()
    {
        _time -= Time.Delta;
        if (_time < 0)
            NextState();
        unit.skinController.ShowSkinEffect(_skinEffectName, GetPercent());
    }

    public void NextState()
    {
        _state = _state == StealthState.Visible ? StealthState.FadeOut : _state + 1;
        _time = _maxTime = GetMaxUpdateTime(_state);
    }

    public float GetMaxUpdateTime(StealthState state) => state switch
    {
        StealthState.FadeOut => _fadeOutTime,
        StealthState.Invisible => _invisibleTime,
        StealthState.FadeIn => _fadeInTime,
        StealthState.Visible => _visibleTime,
        _ => 1,
    };

    /// <summary>How much is seen of it. A phase without length is over at once.</summary>
    private float GetPercent()
    {
        var left = _maxTime > 0 ? _time * 100 / _maxTime : 0;
        return _state switch
        {
            StealthState.FadeOut => left,
            StealthState.FadeIn => 100 - left,
            StealthState.Visible => 100,
            _ => 0,
        };
    }

    protected override void OnDestroyed() => unit.OrNone()?.healthController.OrNone()?.OnDead.Remove(Show);

    /// <summary>Who has shot the unit must see it fall.</summary>
    private void Show(DamageImpact? impact) => unit.skinController.ShowSkinEffect(_skinEffectName, 100f);

    /// <summary>The next life begins in full sight.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        (_state, _time) = (StealthState.Visible, 0);
    }
}
