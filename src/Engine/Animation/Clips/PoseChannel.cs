namespace Engine.Animation;

/// <summary>What a clip can change on an object. Turn, Move and Scale are differences from the authored pose.</summary>
internal enum PoseChannel
{
    /// <summary>Degrees about the joint's own axes.</summary>
    Turn,

    /// <summary>Metres along the parent's axes.</summary>
    Move,

    /// <summary>Factors, less one.</summary>
    Scale,

    /// <summary>1 shown, −1 hidden, 0 as authored.</summary>
    Shown,

    /// <summary>Opacity of a group of the interface.</summary>
    Alpha,

    /// <summary>A point of the figure at which a hand or foot stands; the two joints above it turn for it.</summary>
    Place,
}
