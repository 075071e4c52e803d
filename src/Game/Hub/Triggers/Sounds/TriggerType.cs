namespace Korvath;

/// <summary>When music of a place begins.</summary>
public enum TriggerType
{
    /// <summary>The player comes.</summary>
    ColliderTriggerEnter = 0,

    /// <summary>The place itself is there.</summary>
    ObjectStart = 1,
}
