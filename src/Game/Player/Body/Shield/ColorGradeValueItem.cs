using Engine.Rendering;

namespace Korvath;

/// <summary>Colours the hands by what is left of the shield; the perk says how.</summary>
public class ColorGradeValueItem
{
    private static readonly Vector4 Black = new(0, 0, 0, 1);

    public List<string> parameterNames = [];
    public float valueChangeSpeed = 5;

    private Material? _material;
    private List<ShieldBonus.ColorGradeItem> _colorGrades = [];
    private Vector4 _currentValue;
    private bool _initialized;

    public bool IsCriticalMode { get; private set; }

    public void Init(Material? material, List<ShieldBonus.ColorGradeItem> grades)
    {
        _material = material;
        _colorGrades = grades;
        _currentValue = FindGrade(100);
        _initialized = true;
        UpdateState(100);
    }

    public void UpdateState(float percent)
    {
        if (!_initialized)
            return;
        _currentValue = Vector4.Lerp(_currentValue, FindGrade(percent), Time.Share(valueChangeSpeed));
        foreach (var name in parameterNames)
            _material?.SetColour(name, _currentValue);
    }

    /// <summary>The last grade that fits; between grades black, and as critical as before.</summary>
    private Vector4 FindGrade(float percent)
    {
        for (var i = _colorGrades.Count - 1; i >= 0; i--)
            if (_colorGrades[i] is { } grade && grade.minPercent <= percent && percent <= grade.maxPercent)
            {
                IsCriticalMode = grade.criticalMode;
                return grade.color;
            }
        return Black;
    }
}
