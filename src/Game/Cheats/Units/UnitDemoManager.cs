using UniUnit;

namespace Korvath;

/// <summary>Shows the body of one enemy outside a fight: in its clothes, with what it holds, at any of its clips, fallen or burnt.</summary>
public partial class UnitDemoManager : Component
{
    public static readonly BindableEvent onDataChanged = new();

    public Transform spawnTransform;
    public UnitCommonData unitCommonData;

    private AbstractUnitSkin? _skin;
    private Animator? _mainAnimator;
    private AbstractUnitData? _currentUnitData;

    public static UnitDemoManager? Instance => SceneInstance<UnitDemoManager>.Get();

    public void Reset()
    {
        DestroyUnit();
        CreateUnit();
        onDataChanged.Raise();
    }

    /// <summary>Falls limp.</summary>
    public void Kill() => Fall(DamageType.MeleeHit);

    public void Burn()
    {
        Fall(DamageType.Fire);
        _skin.OrNone()?.ShowBurnEffect();
        if (_skin.OrNone() is { burntMaterial: { } burnt } skin)
            AbstractSkinController.Paint(skin.GameObject, skin, burnt, withCell: false);
    }

    protected override void OnStarted() => Reset();

    private void CreateUnit()
    {
        _currentUnitData = Units.ElementAtOrDefault(_unit);
        (_pack, _animation) = (0, 0);
        if (_currentUnitData is null || unitCommonData.unitSkinList.GetSkinPrefab(_currentUnitData.skin.name) is not { } template)
        {
            Log.Info($"There is nobody to show: {GetUnitTypeName()}, {_currentUnitData?.name}.");
            return;
        }
        template.GetComponent<RagdollController>()?.Init();
        _skin = Copy(template, spawnTransform);
        _mainAnimator = _skin.GetComponentBelow<Animator>(withHidden: true);
        _mainAnimator.OrNone()?.GameObject.AddComponent<UnitDemoAnimationEventReceiver>();
        Dress(_skin, _currentUnitData.skin);
        foreach (var name in _currentUnitData.equipmentNames)
            Equip(_skin, name);
        FindPacks(_currentUnitData);
        ApplyAnimation();
    }

    private static void Dress(AbstractUnitSkin skin, AbstractUnitData.SkinItem data)
    {
        skin.scaleMultiplier = data.scale;
        skin.Transform.LocalPosition = new Vector3(0, data.positionOffsetY, 0);
        skin.Transform.LocalRotation = Quaternion.Identity;
        skin.Transform.LocalScale = new Vector3(skin.skinScale);
        skin.bloodColor = data.blood.GetColor();
        if (skin.GetNormalMaterial(data.textureName) is { } clothes)
            AbstractSkinController.Paint(skin.GameObject, skin, clothes, withCell: true);
    }

    /// <summary>What finds no place on the body stays at its feet and goes with it.</summary>
    private void Equip(AbstractUnitSkin skin, string name)
    {
        if (unitCommonData.unitEquipmentList.GetEquipment(name) is not { IsValid: true } data)
        {
            Log.Info($"No equipment \"{name}\" to load");
            return;
        }
        var place = skin.GetComponentsBelow<UnitItemPlacement>().Find(point => point.placement == data.placement);
        var thing = Copy(data.equipment, place.OrNone()?.Transform ?? skin.Transform);
        thing.Name = name;
        thing.placement = data.placement;
        thing.Transform.LocalPosition = Vector3.Zero;
        thing.Transform.LocalRotation = Quaternion.Identity;
        thing.Enabled = false; // it has no unit to strike for
    }

    private void DestroyUnit()
    {
        if (_skin.Exists())
            Destroy(_skin.GameObject);
        (_skin, _mainAnimator) = (null, null);
    }

    private void Fall(DamageType type)
    {
        if (_mainAnimator.Exists())
            _mainAnimator.Enabled = false;
        _skin.OrNone()?.GetComponent<RagdollController>()?.ActivateRagdoll(new DamageImpact { damageType = type });
    }

    /// <summary>Whatever state the machine is in, it plays the chosen clip.</summary>
    private void ApplyAnimation()
    {
        if (_mainAnimator.OrNone() is not { } animator || unitCommonData.animatorController is not { } machine)
            return;
        animator.Enabled = false;
        if (Animations.ElementAtOrDefault(_animation)?.clip is not { } clip)
            return;
        animator.Machine = machine;
        animator.ReplaceAllClips(clip);
        animator.Enabled = true;
    }
}
