namespace Korvath;

/// <summary>The icon that floats over a unit and warns of its dangerous attacks.</summary>
public class UnitHPBarViewController : Component
{
    public Image iconImage;

    /// <summary>Units of the canvas in a metre.</summary>
    public float heightFactor = 100;

    public Transform hpRoot;

    private UnitHealthController? _healthController;
    private Unit _unit;

    public virtual void Setup(Unit unit, AbstractUnitData.HPItem data)
    {
        _unit = unit;
        SetHPBarHeight(data.icon.height);
        SetIcon(data);
        SetHPBarScale(data.icon.scale);
    }

    public virtual void AddListener(UnitHealthController health)
    {
        _healthController = health;
        health.OnHPChanged.Add(UpdateView);
    }

    public virtual void ShowIcon() => iconImage.Enabled = true;

    public virtual void HideIcon() => iconImage.Enabled = false;

    public void SetHPBarHeight(float height) => Transform.LocalPosition = Vector3.UnitY * ((height - 0.5f) * heightFactor);

    public void SetHPBarScale(float scale) => hpRoot.LocalScale = new Vector3(scale);

    public void SetIcon(AbstractUnitData.HPItem data)
    {
        iconImage.Sprite = _unit.unitCommonData.unitIconList.GetIcon(data.icon.name);
        iconImage.Enabled = data.icon.enabled;
    }

    public void SetBarColor(SolidColorProgressBar bar, Vector4 color) => bar.SetColor(color);

    protected override void OnCreated() => HideIcon();

    protected override void OnDestroyed()
    {
        if (_healthController.Exists())
            _healthController.OnHPChanged.Remove(UpdateView);
    }

    /// <summary>Health is shown by the small bar and the boss's.</summary>
    protected virtual void UpdateView(AbstractHitPoints.HitPoints points) { }
}
