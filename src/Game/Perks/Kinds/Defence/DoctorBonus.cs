namespace Korvath;

/// <summary>Medkits heal so many times as much.</summary>
public class DoctorBonus : RunPerk
{
    public override string NameKey => "DOCTOR";
}
