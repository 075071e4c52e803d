namespace Korvath;

/// <summary>What a unit's brain is at.</summary>
public enum AIState
{
    Idle = 0,
    Goto = 1,
    Chase = 2,
    Escape = 3,
    Attack = 4,
    Defend = 5,
    Dead = 6,
    Damage = 7,
}
