namespace Korvath;

/// <summary>Something that is counted in a run.</summary>
[Record]
public partial class Item
{
    private int id;
    private int count = 1;

    public Item() { }

    public Item(int id, int count = 1) => (this.id, this.count) = (id, count);

    public int ID => id;
    public int Count => count;

    public void SetCount(int value) => count = value;
}
