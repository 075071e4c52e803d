using Engine.Navigation;

namespace Korvath;

/// <summary>What units strike at when a doorway is boarded up. While planks stand, nobody finds a way through.</summary>
public class PlankZombie : Damageable
{
    /// <summary>A metre wide: a doorway of up to 2.2 m leaves no gap for a walker.</summary>
    private static readonly Vector3 ObstacleSize = new(1, 1, 2);

    public PlankPlace plankPlace;

    private NavigationObstacle? obstacle;

    public override void ApplyDamage(DamageImpact impact) => plankPlace.ApplyDamage(impact);

    protected override void OnCreated()
    {
        base.OnCreated();
        GameObject.Tag = "Door";
        Side = UnitSide.Peoples;
        plankPlace.OnPlankInstalled.Add(Bar);
        plankPlace.OnAllPlankDestroyed.Add(Clear);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        plankPlace.OrNone()?.OnPlankInstalled.Remove(Bar);
        plankPlace.OrNone()?.OnAllPlankDestroyed.Remove(Clear);
    }

    private void Bar()
    {
        if (obstacle.Exists())
            return;
        obstacle = GameObject.AddComponent<NavigationObstacle>();
        obstacle.Size = ObstacleSize;
    }

    private void Clear()
    {
        Destroy(obstacle);
        obstacle = null;
    }
}
