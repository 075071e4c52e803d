namespace Korvath;

/// <summary>What a weapon sends out and what bursts then. Each ground has an explosion of its own.</summary>
public abstract class FlyingExplosive : Component
{
    [Optional] public GameObject? explosionMetalPrefab;
    [Optional] public GameObject? explosionConcretePrefab;
    [Optional] public GameObject? explosionDirtPrefab;
    [Optional] public GameObject? explosionWoodPrefab;
    [Optional] public GameObject? explosionEnemyPrefab;

    public float radius = 25;
    public float power = 350;
    public int damage = 100;

    protected static AbstractAbilities Perks => GameplayManager.Abilities;

    /// <summary>Stands upright on the surface.</summary>
    protected void ShowExplosion(GameObject? explosion, Vector3 point, Vector3 normal) =>
        explosion.OrNone()?.Copy(point, Turn.Towards(normal)).GetComponent<ExplosionScript>()?.ShowReach(radius);
}
