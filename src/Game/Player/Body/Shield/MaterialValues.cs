using Engine.Rendering;

namespace Korvath;

/// <summary>One value of the hands' material that moves between the look with and the look without the shield.</summary>
public abstract class AbstractValueItem
{
    public string parameterName = "";
    public float valueChangeSpeed = 5;

    protected Material? Material { get; private set; }

    protected float Share => Time.Share(valueChangeSpeed);

    /// <summary>Begins with the look without the shield.</summary>
    public virtual void Init(Material? material)
    {
        Material = material;
        Deactivate();
        Jump();
    }

    public abstract void UpdateState();

    public abstract void Activate();

    public abstract void Deactivate();

    public virtual void SetCriticalMode(bool critical) { }

    protected abstract void Jump();
}

public class ColorValueItem : AbstractValueItem
{
    public Vector4 activeValue;
    public Vector4 inactiveValue;

    private Vector4 _currentValue;
    private Vector4 _targetValue;

    public override void Activate() => _targetValue = activeValue;

    public override void Deactivate() => _targetValue = inactiveValue;

    public override void UpdateState()
    {
        _currentValue = Vector4.Lerp(_currentValue, _targetValue, Share);
        Material?.SetColour(parameterName, _currentValue);
    }

    protected override void Jump()
    {
        _currentValue = _targetValue;
        UpdateState();
    }
}

public abstract class TexturePlaceItem : AbstractValueItem
{
    public Vector2 activeValue;
    public Vector2 inactiveValue;

    private Vector2 _currentValue;
    private Vector2 _targetValue;

    public override void Activate() => _targetValue = activeValue;

    public override void Deactivate() => _targetValue = inactiveValue;

    public override void UpdateState()
    {
        _currentValue = Vector2.Lerp(_currentValue, _targetValue, Share);
        if (Material is not null)
            Write(Material, _currentValue);
    }

    protected override void Jump()
    {
        _currentValue = _targetValue;
        UpdateState();
    }

    protected abstract void Write(Material material, Vector2 value);
}

public class TextureScaleValueItem : TexturePlaceItem
{
    protected override void Write(Material material, Vector2 value) => material.SetTextureScale(parameterName, value);
}

public class TextureOffsetValueItem : TexturePlaceItem
{
    protected override void Write(Material material, Vector2 value) => material.SetTextureOffset(parameterName, value);
}

/// <summary>A number that breathes between two values, faster when the shield is nearly spent.</summary>
public class FloatValueItem : AbstractValueItem
{
    public float activeValue;
    public float activeBreathValue;
    public float breathSpeed = 1;
    public float criticalActiveValue;
    public float criticalBreathSpeed = 3;
    public float inactiveValue;

    private float _currentValue;
    private float _targetValue;
    private float _breathValue;
    private float _breathTimer;
    private bool _isCriticalMode;

    public override void SetCriticalMode(bool critical) => _isCriticalMode = critical;

    public override void Activate() => (_targetValue, _breathValue) = (activeValue, activeBreathValue);

    public override void Deactivate() => _targetValue = _breathValue = inactiveValue;

    public override void UpdateState()
    {
        _breathTimer += Time.Delta;
        var lap = _breathTimer * (_isCriticalMode ? criticalBreathSpeed : breathSpeed) % 2;
        var breath = float.Lerp(_isCriticalMode ? criticalActiveValue : _targetValue, _breathValue, lap > 1 ? 2 - lap : lap);
        _currentValue = float.Lerp(_currentValue, breath, Share);
        Material?.SetNumber(parameterName, _currentValue);
    }

    protected override void Jump()
    {
        _currentValue = _targetValue;
        Material?.SetNumber(parameterName, _currentValue);
    }
}
