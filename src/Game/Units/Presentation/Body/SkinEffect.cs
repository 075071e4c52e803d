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
