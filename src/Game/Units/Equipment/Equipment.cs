using Korvath;

namespace UniUnit;

/// <summary>A thing that a unit holds or strikes with. Its first child is what is shown and hidden; bare hands have an empty one.</summary>
public abstract class Equipment : Component
{
    /// <summary>Off: selecting it leaves what its hand shows.</summary>
    public bool visible = true;

    [RunTime] public string placement = "";
    [RunTime] public Unit _unit;

    private Transform? _transform;
    private UnitSound? _unitSound;

    public virtual void Init(Unit unit, EquipmentData data)
    {
        _unit = unit;
        _unitSound = GetComponentBelow<UnitSound>(withHidden: true);
        if (!_unitSound.Exists())
            return;
        _unitSound.Init(data.soundEvent);
        unit.onUnitKilled.Add(Silence);
    }

    /// <summary>Tells the animation which hand is used.</summary>
    public virtual void SetPlacement() => _unit.animationController.OrNone()?.SetPlacement(placement);

    public virtual void Use() { }

    public abstract void UnUse();

    public void Show() => _transform.OrNone()?.GameObject.SetActive(true);

    public void Hide() => _transform.OrNone()?.GameObject.SetActive(false);

    protected override void OnCreated() => _transform = Transform.ChildCount > 0 ? Transform[0] : null;

    protected override void OnDestroyed()
    {
        if (_unit.Exists())
            _unit.onUnitKilled.Remove(Silence);
    }

    private void Silence(Unit killed) => _unitSound.OrNone()?.StopImmediately();
}
