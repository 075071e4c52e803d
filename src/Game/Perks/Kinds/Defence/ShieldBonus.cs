namespace Korvath;

/// <summary>A shield with its own health around the player; the value is that health.</summary>
public class ShieldBonus : RunPerk
{
    public float radius = 3;
    public List<ColorGradeItem> hpColorGrades = [];
    public List<DamageType> damageTypeProtectionList = [];

    public override string NameKey => "SHIELD";

    public override string? FindFault() => FindGap() is { } gap ? $"hpColorGrades: none has a colour for {gap} %" : null;
    public override bool? IsHeldOnce => true;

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

    /// <summary>The first share of its health that would show black.</summary>
    private float? FindGap()
    {
        for (var percent = 0f; percent <= 100; percent += 0.5f)
            if (!hpColorGrades.Exists(grade => grade.minPercent <= percent && percent <= grade.maxPercent))
                return percent;
        return null;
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
