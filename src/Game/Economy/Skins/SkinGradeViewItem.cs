namespace Korvath;

/// <summary>Shows how rare a skin is.</summary>
public partial class SkinGradeViewItem : Component
{
    public void UpdateView(int skinGrade) { }
}
