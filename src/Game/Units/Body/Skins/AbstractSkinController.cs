using Engine.Rendering;

namespace Korvath;

/// <summary>Gives a unit its body and dresses it.</summary>
public abstract class AbstractSkinController : Component
{
    private const string EquipmentTag = "Equipment";

    [RunTime] public BindableEvent onSkinLoaded = new();
    [RunTime] public Unit _unit;
    [RunTime] public AbstractUnitSkin? _skin;
    [RunTime] public bool _isBurnt;

    public AbstractUnitSkin? skin => _skin;

    public virtual void Init(Unit unit, AbstractUnitSkin? template)
    {
        _unit = unit;
        if (!template.Exists())
            return;
        var data = unit.unitData.skin;
        _skin = Copy(template, Transform);
        _skin.scaleMultiplier = data.scale;
        _skin.Transform.LocalPosition = new Vector3(0, data.positionOffsetY, 0);
        _skin.Transform.LocalRotation = Quaternion.Identity;
        _skin.Transform.LocalScale = new Vector3(_skin.skinScale);
        _skin.bloodColor = data.blood.GetColor();
        SetNormalMaterial();
    }

    public void SendSkinLoaded() => onSkinLoaded.Raise();

    /// <summary>Gives the body its normal look again. The clothes are drawn anew, but for a unit that the player is to recognise.</summary>
    public virtual void SetNormalMaterial()
    {
        _isBurnt = false;
        if (_skin.Exists() && _skin.GetNormalMaterial(_unit.unitData.skin.textureName, _unit.look?.clothes) is { } material)
            SetMaterial(AppUtilities.GetMaterialFromDLC(material), withCell: true);
    }

    /// <summary>Puts a material on the whole body, but not on what it holds. The cell is that of its clothes.</summary>
    public void SetMaterial(Material material, bool withCell) => Paint(GameObject, _skin!, material, withCell);

    /// <summary>The same for a body that belongs to no unit.</summary>
    public static void Paint(GameObject body, AbstractUnitSkin skin, Material material, bool withCell)
    {
        foreach (var renderer in body.GetComponentsBelow<Renderer>(withHidden: true))
        {
            if (renderer is ParticleSystem || renderer.GameObject.Tag == EquipmentTag)
                continue;
            renderer.Material = material;
            if (withCell)
                skin.SetMaterialProperties(renderer.Material!);
        }
    }

    /// <summary>The burnt look and fire.</summary>
    public void Burn()
    {
        SetBurntMaterial();
        _skin.OrNone()?.ShowBurnEffect();
    }

    public void SetBurntMaterial()
    {
        if (_isBurnt || _skin.OrNone()?.GetBurntMaterial() is not { } burnt)
            return;
        SetMaterial(burnt, withCell: false);
        _isBurnt = true;
    }

    /// <summary>Fire alone.</summary>
    public void BurnLite() => _skin.OrNone()?.ShowBurnEffect();

    public void HideBurn() => _skin.OrNone()?.HideBurnEffect();

    public void ShowSkinEffect(string effectName, bool show) => _skin.OrNone()?.ShowEffect(effectName, show);

    public void ShowSkinEffect(string effectName, float percent) => _skin.OrNone()?.ShowEffect(effectName, percent);
}
