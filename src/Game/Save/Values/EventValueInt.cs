using System.Globalization;

namespace Korvath;

/// <summary>A counter of the save record. Old records store it with an offset, which they keep.</summary>
[Record]
public class EventValueInt(int start) : EventValue<int>(start)
{
    private byte offset;

    public EventValueInt() : this(0) { }

    public override int Value
    {
        get => _value - offset;
        set => AssignValue(value + offset);
    }

    /// <summary>What stands in the stored record.</summary>
    internal string StoredText => _value.ToString(CultureInfo.InvariantCulture);
}
