namespace Korvath;

/// <summary>More damage, in percent, but no headshots.</summary>
public class YinAndYangBonus : RunPerk
{
    public override string NameKey => "YIN_AND_YANG";
}
