namespace Korvath;

/// <summary>A bone that carries the parts of a weapon's model with the same tag.</summary>
public class ObjectMarkerItem : Component
{
    public string markerTag = "";
}
