using Engine.Physics;

namespace Korvath;

/// <summary>Somebody sleeps in the additional room and wakes when the player comes near, or a bullet does. Nobody has to go and find him:
/// only awake he belongs to the fight.</summary>
public class RoomGuard : Component
{
    private const float Eyes = 1.7f;

    public AbstractUnitData guard;

    /// <summary>Metres from the player, if no wall is between them.</summary>
    public float wakesWithin = 4;

    private Unit? _sleeper;
    private GameObject? _breath;

    protected override void OnUpdate()
    {
        if (_sleeper is null)
            LieDown();
        else if (!_sleeper.Exists())
            Enabled = false;
        else if (_sleeper.unitState.awakened || IsPlayerNear())
            WakeUp(_sleeper);
    }

    /// <summary>Whoever never woke goes with his room.</summary>
    protected override void OnDestroyed()
    {
        if (_sleeper.Exists())
            Destroy(_sleeper.GameObject);
    }

    /// <summary>Called when the player has arrived: only then it is known how strong the units of this place are.</summary>
    private void LieDown()
    {
        if (GameplayManager.Instance.OrNone()?.mission is not RoguelikeMission { LocationData: not null }
            || SpawnManager.Instance.OrNone()?.SpawnSleeper(guard, Transform.Position, Transform.Rotation) is not { } unit)
            return;
        _sleeper = unit;
        _breath = Resources.Prefab("effects/air/Doze")?.Copy(Transform);
    }

    private bool IsPlayerNear() => PlayerHealthController.Instance.OrNone()?.Transform.Position is { } player && Vector3.Distance(player, Transform.Position) < wakesWithin
        && !Physics.IsBlocked(player, Transform.Position + Vector3.UnitY * Eyes, GameLayers.Solid);

    private void WakeUp(Unit unit)
    {
        _sleeper = null;
        Enabled = false;
        _breath.OrNone()?.SetActive(false);
        SpawnManager.Instance.OrNone()?.Rouse(unit);
    }
}
