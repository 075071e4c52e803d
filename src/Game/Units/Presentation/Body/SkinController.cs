namespace Korvath;

/// <summary>Gives a unit its body and changes how it looks.</summary>
public class SkinController : Component
{
    [RunTime] public BindableEvent onSkinLoaded = new();
    [RunTime] public Unit _unit;
    [RunTime] public AbstractUnitSkin? _skin;

    public AbstractUnitSkin? skin => _skin;

    public virtual void Init(Unit unit, AbstractUnitSkin? template)
    {
        _unit = unit;
        if (template.Exists())
            PlaceSkin(template, unit.unitData.skin);
        SendSkinLoaded();
    }

    public void SendSkinLoaded() => onSkinLoaded.Raise();

    public virtual void SetNormalMaterial() { }

    /// <summary>The burnt look and fire.</summary>
    public virtual void Burn() { }

    /// <summary>Fire alone.</summary>
    public virtual void BurnLite() { }

    public virtual void HideBurn() { }

    public virtual void ActivateRagdoll(DamageImpact? impact) { }

    public virtual void ResetRagdoll() { }

    public virtual void ShowSkinEffect(string effectName, bool show) { }

    public virtual void ShowSkinEffect(string effectName, float percent) { }

    public virtual void ShowDissolveIce(DissolveIce? template) { }

    public virtual void HideDissolveIce() { }

    private void PlaceSkin(AbstractUnitSkin template, AbstractUnitData.SkinItem data)
    {
        _skin = Copy(template, Transform);
        _skin.scaleMultiplier = data.scale;
        _skin.Transform.LocalPosition = new Vector3(0, data.positionOffsetY, 0);
        _skin.Transform.LocalRotation = Quaternion.Identity;
        _skin.Transform.LocalScale = new Vector3(_skin.skinScale);
        _skin.bloodColor = data.blood.GetColor();
    }
}
