using Korvath;

namespace UniUnit;

/// <summary>The place helps him who comes back: its fog closes in, its light sinks, and steam rises where the dead come out, until he falls.</summary>
public class Gloom : Skill
{
    /// <summary>Seconds until all of it is there, or gone.</summary>
    private const float Change = 3;

    private static readonly List<Gloom> Felt = [];

    private readonly List<AbstractPoolObject> _steam = [];
    private PoolObjectData? fxObj;
    private float _sight;
    private float _light;
    private float _share;

    public override void Init(SkillData data)
    {
        (_sight, _light) = (data.sightInGloom, data.lightInGloom);
        fxObj = unit.unitCommonData.GetParticleEffectPrefab(data.FX);
        base.Init(data);
    }

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }

    public override void UpdateSkill() { }

    /// <summary>Also when he is dead: skills rest then.</summary>
    protected override void OnUpdate()
    {
        var isThere = unit is { Alive: true, unitState.active: true };
        if (isThere && _steam.Count == 0)
            Rise();
        else if (!isThere)
            Settle();
        if (isThere || _share > 0)
            Dim(Math.Clamp(_share + (isThere ? 1 : -1) * Time.Delta / Change, 0, 1));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Settle();
        if (_share > 0)
            Dim(0);
    }

    /// <summary>Of several the place shows the one that is furthest: they would take turns with each frame.</summary>
    private void Dim(float share)
    {
        _share = share;
        if (!Felt.Contains(this))
            Felt.Add(this);
        var strongest = this;
        foreach (var gloom in Felt)
            if (gloom._share > strongest._share)
                strongest = gloom;
        EnviFXLocation.Current.OrNone()?.Dim(strongest._share, strongest._sight, strongest._light);
        if (share == 0)
            Felt.Remove(this);
    }

    private void Rise()
    {
        foreach (var hole in UnitSpawnPoint.all)
            if (fxObj?.Spawn(hole.Transform.Position, Quaternion.Identity) is { } steam)
                _steam.Add(steam);
    }

    private void Settle()
    {
        foreach (var steam in _steam)
            steam.OrNone()?.Despawn();
        _steam.Clear();
    }
}
