namespace Korvath;

/// <summary>Says which of the weapons around the player the HUD's button means: the one at which he looks, and none if that is a chest or he stands in a ring.</summary>
public class RoguelikeLootWeaponManager : Singleton<RoguelikeLootWeaponManager>
{
    /// <summary>How far off his view a weapon may lie, if there are several.</summary>
    public float angleLookAt = 45;

    /// <summary>The same for a single one.</summary>
    public float angleLookAtOneWeapon = 90;

    private AbstractWeaponLootObject? _currentObject;

    public static bool CheckPlayerLookAt(Transform loot, float angle) => GetAngle(loot) < angle;

    public static float GetAngle(Transform loot) =>
        FP_CameraLook.Instance.OrNone()?.PlayerHead is { } head ? Turn.Between(head.Forward, loot.Position - head.Position) : float.PositiveInfinity;

    protected override void OnFixedUpdate()
    {
        var chosen = Choose();
        if (chosen == _currentObject)
            return;
        _currentObject.OrNone()?.SetSelected(false);
        _currentObject = chosen;
        if (chosen is null)
            return;
        chosen.SetSelected(true);
    }

    private AbstractWeaponLootObject? Choose()
    {
        var near = 0;
        foreach (var weapon in AbstractWeaponLootObject.Weapons)
            near += weapon.IsTriggered ? 1 : 0;
        AbstractWeaponLootObject? chosen = null;
        var least = near > 1 ? angleLookAt : angleLookAtOneWeapon;
        if (near == 0 || RingButtonTrigger.Present is not null)
            return null;
        if (RoguelikeChest.Near.OrNone() is { } chest)
            least = Math.Min(least, chest.AngleOfView);
        foreach (var weapon in AbstractWeaponLootObject.Weapons)
            if (weapon.IsTriggered && GetAngle(weapon._content) is var angle && angle < least)
                (chosen, least) = (weapon, angle);
        return chosen;
    }
}
