using Engine.Physics;

namespace Korvath;

/// <summary>Spare: enemies come by <see cref="SpawnManager"/>. Brings objects that wait in the scene into play, one every few seconds, somewhere on the ground inside its box. It needs no units or waves.</summary>
public class EnemySpawner : Component
{
    private const float Depth = 1000;

    public GameObject[] enemyObjects = [];
    public bool onActive = true;
    public float timeSpawn = 3;

    /// <summary>A longer pause before the next one alone.</summary>
    public float timeDelay;

    /// <summary>On the third level the first object is the one of the third wave.</summary>
    public int spawnLevel = 1;

    public int maxObject = 10;

    [RunTime] public int currentObject;
    [RunTime] public int indexSpawn;
    [RunTime] public int objectsNumber;
    [RunTime] public double timetemp;
    [RunTime] public List<GameObject> spawnList = [];

    private GameObject? player;
    private Collider? colliderSpawn;

    /// <summary>The living enemies that carry a player's health.</summary>
    public int CheckZombieCount(int ignored) =>
        GameObject.FindAll<PlayerHealthController>().Count(static body => body is PlayerHealthController { isDead: false, GameObject.Tag: "Enemy" });

    protected override void OnCreated()
    {
        player = GameObject.FindWithTag(GameTags.Player);
        colliderSpawn = GetComponent<Collider>();
    }

    protected override void OnStarted()
    {
        indexSpawn = Chance.Range(0, enemyObjects.Length);
        timetemp = Time.Now;
    }

    protected override void OnUpdate()
    {
        if (!onActive || enemyObjects.Length == 0)
            return;
        objectsNumber = 0;
        foreach (var thing in spawnList)
            if (thing.Exists() && thing.ActiveSelf)
                objectsNumber++;
        if (!enemyObjects[indexSpawn].Exists() || objectsNumber >= maxObject || Time.Now <= timetemp + timeSpawn + timeDelay)
            return;
        if (player.Exists() && colliderSpawn.Exists() && Vector3.Distance(colliderSpawn.ClosestPoint(player.Transform.Position), player.Transform.Position) > 0)
            Spawn();
    }

    private void Spawn()
    {
        timetemp = Time.Now;
        timeDelay = 0;
        if (spawnLevel == 3 && GameplayManager.Instance.OrNone() is { currentGlobalWave: 3 })
            indexSpawn = 0;
        var next = enemyObjects[indexSpawn];
        if (!next.ActiveSelf)
        {
            next.Transform.LocalPosition = FindGround();
            next.SetActive(true);
            spawnList.Add(next);
            currentObject++;
        }
        indexSpawn = Chance.Range(0, enemyObjects.Length);
    }

    private Vector3 FindGround()
    {
        var size = Transform.LocalScale / 2;
        var point = Transform.Position + new Vector3(Chance.Range((int)-size.X, (int)size.X), 0, Chance.Range((int)-size.Z, (int)size.Z));
        return Physics.Ray(point, -Vector3.UnitY, out var hit, Depth) ? hit.Point : point;
    }
}
