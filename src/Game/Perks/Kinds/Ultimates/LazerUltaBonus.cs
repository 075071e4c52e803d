namespace Korvath;

/// <summary>A beam that burns a way through enemies.</summary>
public class LazerUltaBonus : AbstractUltimateBonus
{
    public int damage;
    public int damageOnBoss;
    public bool damageOnPercent = true;
    /// <summary>Seconds between two burns.</summary>
    public float culldown = 0.3f;
    /// <summary>Seconds that the beam lasts.</summary>
    public float timeAlive = 2;
    [Optional] public GameObject? lazerPrefab;

    public override bool HasWeapon => true;

    public override string NameKey => "LAZER_ULTA";

    public override float GetDurationSeconds() => timeAlive;

    /// <summary>There is one beam at a time.</summary>
    public override void Use(Transform point)
    {
        if (GameObject.FindFirst<LaserController>() is { } before)
            Component.Destroy(before.GameObject);
        Create(lazerPrefab, point.Position, Quaternion.Identity)?.GetComponent<LaserController>()?.Init(this, Upgrades);
    }
}
