using Engine.Physics;

namespace Korvath;

/// <summary>A perk that the player fires himself once it has charged. He holds one at most.</summary>
public abstract class AbstractUltimateBonus : AbstractBonus
{
    /// <summary>Metres before the player at which something is put down.</summary>
    protected const float Ahead = 4;

    private const float DeepestPit = 50;

    /// <summary>The tint of its button.</summary>
    public Vector4 colorShadow = Vector4.One;
    /// <summary>What it is fired with, for kinds that need something in hand.</summary>
    [Optional] public UltaWeapon? weapon;
    /// <summary>Seconds to charge.</summary>
    public int timeToActive = 30;
    /// <summary>The glow of what it is fired with.</summary>
    public Vector4 weaponColor = Vector4.One;

    public override bool HasIDItem => false;
    public override bool HasCount => false;
    public override bool? IsHeldOnce => true;

    /// <summary>It is fired with a thing that swings into view.</summary>
    public virtual bool HasWeapon => false;

    /// <summary>What lasting upgrades make of ultimates, if there are any.</summary>
    protected static DamageIncreaseUltaGroupPumping? Upgrades => GameplayManager.Abilities.GetBonus<DamageIncreaseUltaGroupPumping>();

    protected static Transform? Player => PlayerHealthController.Instance.OrNone()?.Transform;

    public override bool Init() => base.Init() && TutorialManager.isRoguelikePerksTutorialCompleted;

    /// <summary>Takes the place of the one before, whose button and device it takes over.</summary>
    public override void AddBonus()
    {
        GameplayManager.Abilities.Remove<AbstractUltimateBonus>();
        base.AddBonus();
        PlayerHealthController.Instance.OrNone()?.GameObject.GetOrAddComponent<UltaController>().Init(this);
    }

    public override void DisableBonus() => StartedByPerk.End(this);

    public override string? FindFault() => HasWeapon && weapon is null ? "weapon: it needs something to be fired with" : null;

    /// <summary>Seconds for which the thing in hand stays up after it has fired.</summary>
    public virtual float GetDurationSeconds() => 0.5f;

    /// <summary>Fires from the muzzle of what is in hand, or from the player.</summary>
    public abstract void Use(Transform point);

    protected static Vector3? FindGround(Vector3 below) =>
        Physics.Ray(below, -Vector3.UnitY, out var ground, DeepestPit, GameLayers.Solid) ? ground.Point : null;

    /// <summary>Puts something into the world that goes with the fight.</summary>
    protected GameObject? Create(GameObject? template, Vector3 position, Quaternion rotation)
    {
        if (!template.Exists())
        {
            Log.Error($"The ultimate {name} has nothing to fire.");
            return null;
        }
        var made = template.Copy(position, rotation);
        made.AddComponent<EndsWithFight>();
        return made;
    }
}
