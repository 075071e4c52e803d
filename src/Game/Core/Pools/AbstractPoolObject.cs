namespace Korvath;

/// <summary>An object that is used again instead of being made anew.</summary>
public abstract class AbstractPoolObject : Component
{
    private const float Never = float.PositiveInfinity;

    [RunTime] public Transform? parent;
    [RunTime] public Vector3 localPosition;
    [RunTime] public Vector3 localRotation;

    protected bool isActive;
    protected bool isReserv;
    protected bool destroy;
    protected Vector3 scale;

    private float despawnIn = Never;

    public event Action<AbstractPoolObject>? OnSpawn;
    public event Action<AbstractPoolObject>? OnDespawn;

    public bool IsActive => isActive;

    /// <summary>Idle but spared by scheduled destruction.</summary>
    public bool IsReserv => isReserv;

    /// <summary>The object goes at its next despawn.</summary>
    public void SetDestroy() => destroy = true;

    public void SetReserv() => isReserv = true;

    public virtual void Spawn(Vector3 position, Quaternion rotation)
    {
        try
        {
            Transform.SetParent(PoolManager.ActiveObjectsTransform);
            Transform.Place(position, rotation);
            Transform.LocalScale = scale;
            isActive = true;
            isReserv = false;
            GameObject.SetActive(true);
            RaiseOnSpawn();
        }
        catch (Exception error)
        {
            Log.Error("AbstractPoolObject.Spawn() Exception: " + error.Message, this);
        }
    }

    public virtual void Despawn()
    {
        if (!isActive)
            return;
        try
        {
            Transform.SetParent(PoolManager.InactiveObjectsTransform);
            Rest();
            Transform.LocalScale = scale;
            GameObject.SetActive(false);
            RaiseOnDespawn();
            EndFollowing();
            if (destroy)
                Destroy(GameObject);
        }
        catch (Exception error)
        {
            Log.Error("AbstractPoolObject.Despawn() Exception: " + error.Message, this);
        }
    }

    /// <summary>Despawns after seconds of game time; a second call starts the delay anew.</summary>
    public virtual void Despawn(float time)
    {
        if (isActive && GameObject.ActiveSelf)
            despawnIn = time;
        else
            Despawn();
    }

    /// <summary>Follows another object without being its child; none ends it.</summary>
    public virtual void SetParent(Transform? parent)
    {
        this.parent = parent;
        if (!parent.Exists())
        {
            localPosition = localRotation = Vector3.Zero;
            return;
        }
        localPosition = Transform.Position - parent.Position;
        localRotation = Transform.Angles - parent.Angles;
    }

    protected override void OnCreated()
    {
        isActive = true;
        scale = Transform.LocalScale;
    }

    /// <summary>Counts itself, since a routine for each bullet hole would leave garbage.</summary>
    protected override void OnUpdate()
    {
        despawnIn -= Time.Delta;
        if (despawnIn <= 0)
            Despawn();
    }

    /// <summary>After the animation: what lies in a hand stays in it.</summary>
    protected override void OnLateUpdate() => Follow();

    /// <summary>Goes where the picture shows the followed object.</summary>
    protected void Follow()
    {
        if (!parent.Exists())
            return;
        Transform.Position = parent.Drawn.Translation + localPosition;
        Transform.Angles = parent.Angles + localRotation;
    }

    protected void RaiseOnSpawn() => OnSpawn?.Invoke(this);

    protected void RaiseOnDespawn() => OnDespawn?.Invoke(this);

    /// <summary>Idle objects lie at the zero point, neither active nor reserved.</summary>
    protected void Rest()
    {
        Transform.Place(Vector3.Zero, Quaternion.Identity);
        isActive = false;
        isReserv = false;
        despawnIn = Never;
    }

    protected void EndFollowing()
    {
        StopAllRoutines();
        parent = null;
    }
}
