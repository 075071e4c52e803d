namespace Korvath;

/// <summary>A shield with its own health around the player; the value is that health.</summary>
public class ShieldBonus : RunPerk
{
    public float radius = 3;
    public List<ColorGradeItem> hpColorGrades = [];
    public List<DamageType> damageTypeProtectionList = [];

    public override string NameKey => "SHIELD";

    private static ShieldController? shieldController => ShieldController.Instance.OrNone();

    public override void AddBonus()
    {
        base.AddBonus();
        shieldController?.Activate(this);
    }

    public override void DisableBonus()
    {
        if (shieldController is { Active: true } shield)
            shield.Deactivate();
    }

    /// <summary>The shield's colour between two percentages of its health.</summary>
    public class ColorGradeItem
    {
        public Vector4 color;
        public int minPercent;
        public int maxPercent;
        public bool criticalMode;
    }
}
