namespace Korvath;

/// <summary>What the left stick, the cross and A of a gamepad do now.</summary>
public enum PadRole
{
    Character, // or cards, or there is nothing to point at: a stick that is held on from then calls no cursor
    Answers, // A gives one, and the stick does nothing
    Menu, // each of its buttons has a key: the stick alone calls a cursor
    Window, // stick and cross call it
    Cursor, // nothing can be pressed without it, and who holds a gamepad can't know what would call it: it comes by itself
}
