namespace Korvath;

/// <summary>A unit's voice.</summary>
public class UnitSoundController : Component
{
    /// <summary>At set-up and again at each activation.</summary>
    public virtual void Init(Unit unit) { }

    public virtual void DisableSound() { }

    public virtual void PlayPain() { }

    public virtual void PlayAnger() { }

    public virtual void PlayDeath() { }
}
