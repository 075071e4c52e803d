namespace Korvath;

/// <summary>The health of a zombie behind the main menu.</summary>
public class MenuDamageManager : Component
{
    private const float Upwards = 3;

    public int HP = 100;
    [RunTime] public bool isDead;

    /// <summary>The push of a hit that kills.</summary>
    [RunTime] public Vector3 damageForce;

    /// <summary>An explosion killed it, which pushes in its own way.</summary>
    [RunTime] public bool damageExplosion;

    [RunTime] public float explosionForce;
    [RunTime] public Vector3 explosionPosition;
    [RunTime] public float explosionRadius;

    public RagdollZombie? ragdollZombie { get; private set; }

    public void ApplyDamage(int damage)
    {
        if (HP > 0)
            HP -= damage;
    }

    public void Dead()
    {
        if (isDead)
            return;
        isDead = true;
        if (!ragdollZombie.Exists())
            return;
        ragdollZombie.RagdollEnable();
        if (damageExplosion)
            ragdollZombie.RagdollForce(explosionForce, explosionPosition, explosionRadius, Upwards);
        else
            ragdollZombie.RagdollForce(damageForce);
    }

    protected override void OnStarted() => ragdollZombie = GetComponent<RagdollZombie>();

    protected override void OnUpdate()
    {
        if (HP >= 1)
            return;
        HP = 0;
        Dead();
    }
}
