using Engine.Physics;

namespace Korvath;

/// <summary>A volume that knows whether the player stands in it.</summary>
public abstract class PlayerVolume : Component
{
    [Authored] private string _playerTag = GameTags.Player;

    /// <summary>He stands in it, even if it does nothing for him now.</summary>
    public bool inTrigger { get; private set; }

    protected virtual void OnPlayerEntered() { }

    protected virtual void OnPlayerLeft() { }

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag != _playerTag)
            return;
        inTrigger = true;
        OnPlayerEntered();
    }

    protected override void OnLeft(Collider other)
    {
        if (other.GameObject.Tag != _playerTag)
            return;
        inTrigger = false;
        OnPlayerLeft();
    }

    protected override void OnDisabled() => inTrigger = false;
}
