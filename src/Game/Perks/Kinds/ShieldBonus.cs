namespace Korvath;

/// <summary>A shield with its own health around the player; the value is that health.</summary>
public partial class ShieldBonus : AbstractBonus
{
    public List<ColorGradeItem> hpColorGrades = [];
    public List<DamageType> damageTypeProtectionList = [];

    /// <summary>The shield's colour between two percentages of its health.</summary>
    public class ColorGradeItem
    {
        public Vector4 color;
        public int minPercent;
        public int maxPercent;
        public bool criticalMode;
    }
}
