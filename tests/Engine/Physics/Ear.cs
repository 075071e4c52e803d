/*
 * Turns the callbacks of a component into a list of words in the order they arrive, so that a test
 * can compare whole sequences.
 */
using Engine.Physics;
using Engine.Scenes;

namespace Tests.Physics;

/// <summary>Writes down what it is told of volumes and contacts.</summary>
public sealed class Ear : Component
{
    public List<string> Heard { get; } = [];

    public Contact LastContact { get; private set; }

    public Action<Collider>? WhenEntered { get; set; }

    protected override void OnEntered(Collider other)
    {
        Heard.Add($"entered {other.Name}");
        // Called after the entry is written, so the callback already finds it in Heard.
        WhenEntered?.Invoke(other);
    }

    protected override void OnInside(Collider other)
    {
        // Drops only direct repeats: a stay in one volume gives one entry, but two volumes
        // reported in turn add entries each time.
        if (Heard.Count == 0 || Heard[^1] != $"inside {other.Name}")
            Heard.Add($"inside {other.Name}");
    }

    protected override void OnLeft(Collider other) => Heard.Add($"left {other.Name}");

    protected override void OnContact(Contact contact)
    {
        Heard.Add($"touched {contact.Other.Name}");
        LastContact = contact;
    }

    /// <summary>
    /// Writes the bare name without a verb, unlike the contacts of bodies.
    /// </summary>
    protected override void OnMoverHit(MoverHit hit) => Heard.Add(hit.Collider.Name);
}
