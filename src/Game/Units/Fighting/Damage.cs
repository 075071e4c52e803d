namespace UniUnit;

/// <summary>Flinching: past certain losses of health the unit shows that it hurts.</summary>
public class Damage : Skill
{
    [RunTime] public bool isDamageNow;

    /// <summary>Whether the last hit is worth a reaction.</summary>
    public virtual bool NeedReact() => false;

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }
}
