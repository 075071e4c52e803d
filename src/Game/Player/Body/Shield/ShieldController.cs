using Engine.Rendering;

namespace Korvath;

/// <summary>The player's energy shield: it takes the hits its perk lists until its own health is spent, and shows on his hands.</summary>
public partial class ShieldController : Component
{
    [Optional] public Renderer? PlayerHandsRenderer;
    /// <summary>The colour that tells how much of the shield is left.</summary>
    public ColorGradeValueItem healthColorParams = new();
    public SoundReference hitSoundEvent;
    public SoundReference brokenSoundEvent;
    public List<ColorValueItem> colorMaterialFxList = [];
    public List<TextureScaleValueItem> textureScaleMaterialFxList = [];
    public List<TextureOffsetValueItem> textureOffsetMaterialFxList = [];
    public List<FloatValueItem> floatMaterialFxList = [];

    private readonly List<AbstractValueItem> _materialFxValues = [];
    private Material? _materialInstance;
    private ShieldBonus? _bonus;
    private float _shieldHealth;
    private float _shieldHealthMax;

    public static ShieldController? Instance => SceneInstance<ShieldController>.Get();

    public bool Active { get; private set; }

    /// <summary>Little of the shield is left.</summary>
    public bool IsCriticalModeNow => healthColorParams.IsCriticalMode;

    public void Activate(ShieldBonus bonus)
    {
        _bonus = bonus;
        _shieldHealth = _shieldHealthMax = bonus.value;
        healthColorParams.Init(_materialInstance, bonus.hpColorGrades);
        foreach (var value in _materialFxValues)
            value.Activate();
        Active = true;
    }

    /// <summary>Switches the shield off and takes its perk away.</summary>
    public void Deactivate()
    {
        GameplayManager.Abilities.Remove<ShieldBonus>();
        foreach (var value in _materialFxValues)
            value.Deactivate();
        Active = false;
    }

    /// <summary>A hit larger than what is left is absorbed whole.</summary>
    public void ApplyDamage(DamageImpact impact)
    {
        _shieldHealth -= impact.damageValue;
        Sounds.Play(_shieldHealth > 0 ? hitSoundEvent : brokenSoundEvent, Transform.Position);
        if (_shieldHealth > 0)
            return;
        _shieldHealth = 0;
        Deactivate();
    }

    /// <summary>Whether the last shield's perk lists this kind of hit; says nothing about the shield being on.</summary>
    public bool HasShieldProtection(DamageType type) => _bonus?.damageTypeProtectionList.Contains(type) == true;

    protected override void OnCreated()
    {
        _materialInstance = PlayerHandsRenderer.OrNone()?.Material;
        _materialFxValues.AddRange(colorMaterialFxList);
        _materialFxValues.AddRange(textureScaleMaterialFxList);
        _materialFxValues.AddRange(textureOffsetMaterialFxList);
        _materialFxValues.AddRange(floatMaterialFxList);
        foreach (var value in _materialFxValues)
            value.Init(_materialInstance);
    }

    protected override void OnUpdate()
    {
        var isCritical = Active && IsCriticalModeNow; // a broken one would glow on for good
        foreach (var value in _materialFxValues)
        {
            value.SetCriticalMode(isCritical);
            value.UpdateState();
        }
        healthColorParams.UpdateState(_shieldHealth * 100 / _shieldHealthMax);
    }
}
