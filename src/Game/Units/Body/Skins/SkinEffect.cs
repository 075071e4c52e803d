namespace Korvath;

/// <summary>Values of the material that skills switch by a name.</summary>
public class SkinEffect
{
    public string effectName = "";
    public List<MaterialProperty> properties = [];
}

public class MaterialProperty
{
    public string propertyName = "";
    public PropertyItem activePropertyValue = new();
    public PropertyItem inactivePropertyValue = new();

    /// <summary>From the smaller of the two values at 0 to the larger at 100.</summary>
    public float ValueAt(float percent)
    {
        var (a, b) = (activePropertyValue.f, inactivePropertyValue.f);
        return Math.Min(a, b) + Math.Abs(a - b) * percent / 100;
    }
}

public class PropertyItem
{
    public MaterialPropertyType type;
    public bool b;
    public float f;
    public float changeTime = 0.5f;

    /// <summary>As the shader takes it.</summary>
    public float Final => type == MaterialPropertyType.FLOAT ? f : b ? 1 : 0;
}

public enum MaterialPropertyType
{
    BOOL = 0,
    FLOAT = 1,
}
