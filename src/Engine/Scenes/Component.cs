using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;

namespace Engine.Scenes;

/// <summary>One behaviour of an object. All hooks are optional; see docs/architecture.md for their order.</summary>
public abstract class Component : EngineObject
{
    private bool _enabled = true;

    /// <summary>Order of coming into being, which is the order of all hooks.</summary>
    internal int Serial;
    internal bool IsCreated;
    internal bool IsRunning; // between OnEnabled and OnDisabled
    internal bool IsStarted;

    public GameObject GameObject { get; internal set; } = null!;

    public Transform Transform => GameObject.Transform;

    public override string Name
    {
        get => GameObject.Name;
        set => GameObject.Name = value;
    }

    /// <summary>The component's own switch: off, it hears no frame, step or contact; its routines go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Lifecycle.OnSwitched(this);
        }
    }

    public bool IsActiveAndEnabled => _enabled && GameObject.IsActive;

    /// <summary>Once, inside the call that copies, adds or first shows the object.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, at the start of the next phase of hooks, after every OnCreated of the scene.</summary>
    protected internal virtual void OnStarted() { }

    protected internal virtual void OnFixedUpdate() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The object was hidden, also while this component was switched off.</summary>
    internal virtual void OnHidden() { }

    /// <summary>The program was minimised (true) or came back (false).</summary>
    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>A collider began to overlap one of this object; at least one of the two is a volume.</summary>
    protected internal virtual void OnEntered(Collider other) { }

    /// <summary>In every fixed step between entering and leaving.</summary>
    protected internal virtual void OnInside(Collider other) { }

    protected internal virtual void OnLeft(Collider other) { }

    /// <summary>Two solid colliders began to touch.</summary>
    protected internal virtual void OnContact(Contact contact) { }

    /// <summary>The mover on this object touched a collider during its last move.</summary>
    protected internal virtual void OnMoverHit(MoverHit hit) { }

    /// <summary>A particle of this object touched a collider; it tells each one once.</summary>
    protected internal virtual void OnParticleHit(ParticleHit hit) { }

    public T? GetComponent<T>() where T : class => GameObject.GetComponent<T>();

    public T? GetComponentAbove<T>(bool withHidden = false) where T : class => GameObject.GetComponentAbove<T>(withHidden);

    public T? GetComponentBelow<T>(bool withHidden = false) where T : class => GameObject.GetComponentBelow<T>(withHidden);

    public List<T> GetComponentsBelow<T>(bool withHidden = false) where T : class => GameObject.GetComponentsBelow<T>(withHidden);

    /// <summary>Runs the method at once up to its first wait; it ends when this object is hidden or destroyed.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Host.Current.Routines.Start(this, steps);

    /// <summary>Harmless for none and for a routine that is over.</summary>
    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => GameObject.EndRoutinesOf(this);

    /// <summary>Destroys an object or one component at the end of the frame, or after seconds of game time.</summary>
    public static void Destroy(EngineObject? item, float after = 0) => Lifecycle.Destroy(item, after);

    /// <summary>Copies the object that carries the given component and returns the copy's component.</summary>
    public static T Copy<T>(T original, Transform? parent = null) where T : Component => original.GameObject.CopyWith(original, parent);
}
