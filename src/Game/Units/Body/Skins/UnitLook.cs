namespace Korvath;

/// <summary>By what one knows somebody again: the shape in which his figure comes, and which of his skin's clothes he wears.</summary>
public class UnitLook
{
    public int form;
    public int clothes;
}
