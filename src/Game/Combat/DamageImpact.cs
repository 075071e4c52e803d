namespace Korvath;

/// <summary>One hit on one target. Listeners change it on its way and the attacker reads it back: make a new one for each target.</summary>
public class DamageImpact
{
    public float damageValue;

    /// <summary>The value is a percentage of the target's full health.</summary>
    public bool damageOnPercent;

    /// <summary>In the world; zero means the whole body was hit.</summary>
    public Vector3 hitPointPosition;

    /// <summary>Pushes the body of one who dies.</summary>
    public Vector3 damageForce;

    public bool headshot;

    /// <summary>How many points of armour one point of damage costs.</summary>
    public float damageArmorK = 1;

    public DamageType damageType;
    public Debuff debuff = new();
    public GameObject? attacker;

    /// <summary>A secondary hit: burning, auras, blasts of the dying. It sets off no weapon perks and no hit marker.</summary>
    public bool isBonus;

    /// <summary>Damage that goes on for a while. Only the player suffers it.</summary>
    public class Debuff
    {
        public float damage;
        public float cdTime;
        public float totalTime;

        public Debuff() { }

        public Debuff(Debuff other) => (damage, cdTime, totalTime) = (other.damage, other.cdTime, other.totalTime);
    }
}
