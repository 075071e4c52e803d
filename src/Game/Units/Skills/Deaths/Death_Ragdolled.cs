using Korvath;

namespace UniUnit;

/// <summary>The body falls as the killing hit pushed it, lies for two seconds and dissolves.</summary>
public class Death_Ragdolled : Death
{
    private const float DisintegrationSpeed = 10;

    private PoolObjectData? fxObj;
    private Routine? effect;

    /// <summary>The delayed effect runs.</summary>
    public bool effectActive => effect is not null;

    public override void Init(SkillData data)
    {
        base.Init(data);
        fxObj = FindEffect();
    }

    protected override void OnRIP()
    {
        unit.skinController.ActivateRagdoll(_impact);
        if (!effectActive)
            effect = unit.StartRoutine(IEDissolve(_impact?.damageType == DamageType.Disintegration));
    }

    /// <summary>Taken back early, the body must not dissolve in its next life.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        unit.StopRoutine(effect);
        effect = null;
    }

    private IEnumerator<Wait> IEDissolve(bool isImmediate)
    {
        var skin = unit.skinController.skin.OrNone();
        skin?.ApplyMainShader();
        if (!isImmediate)
            yield return Wait.Seconds(1);
        skin?.ShowEyeFadeOutEffect();
        if (!isImmediate)
            yield return Wait.Seconds(1);
        SpawnFX(skin?.Transform.FindBelow("spine"));
        skin?.ShowDeathEffect(isImmediate ? DisintegrationSpeed : 1);
        yield return Wait.Seconds(5);
        effect = null;
        SendDeathCompleted();
    }

    private void SpawnFX(Transform? bone)
    {
        if (fxObj is not null && bone is null)
            Log.Info("bone NULL", this);
        fxObj?.Spawn((bone ?? Transform).Position, Transform.Rotation);
    }
}
