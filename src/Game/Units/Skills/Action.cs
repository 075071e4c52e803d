using Korvath;

namespace UniUnit;

/// <summary>A skill that uses a piece of equipment.</summary>
public abstract class Action : Skill
{
    [RunTime] public string equipmentName = "";

    /// <summary>The brain says so in every frame: the unit faces its target.</summary>
    [RunTime] public bool _aim;

    /// <summary>The player is warned when it starts.</summary>
    [RunTime] public bool _alert;

    protected EquipmentController? _equipmentController;
    protected IKHandler? _ikHandler;

    public bool showAlert => _alert;

    public override void Init(SkillData data)
    {
        base.Init(data);
        InitEquipment();
    }

    public override void OnActivateSkill() { }

    public void SetAim(bool aim) => _aim = aim;

    protected virtual void InitEquipment()
    {
        _equipmentController = GetComponent<EquipmentController>();
        _ikHandler = GetComponent<IKHandler>();
    }
}
