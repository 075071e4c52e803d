namespace Korvath;

/// <summary>Spare: no film breaks planks. Breaks what the player has boarded up, when a film calls it.</summary>
public class CutsceneObjectDestroyer : Component
{
    private const float MoreThanAnyPlankHolds = 9999;

    public void DestroyAllPlanks()
    {
        foreach (var place in PlankPlace.all.ToArray())
            place.ApplyDamage(new DamageImpact { damageValue = MoreThanAnyPlankHolds, damageType = DamageType.Explosion });
    }
}
