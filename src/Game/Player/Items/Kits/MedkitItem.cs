namespace Korvath;

/// <summary>Heals the player and is used up by it.</summary>
public class MedkitItem : AbstractItem
{
    private static AbstractAbilities Perks => GameplayManager.Abilities;

    private MedkitItemData Medkit => (MedkitItemData)itemData;

    /// <summary>Whoever is dead or needs nothing keeps his medkit.</summary>
    public override void UseItem()
    {
        if (PlayerLocalDataController.Instance.OrNone() is { } local)
            local.LastGlobalWaveMedkitUsed.Value = PlayerDataManager.Data.Locations.GlobalWave;
        if (GetCount() > 0 && PlayerHealthController.Instance.OrNone()?.HealPlayer(Points(), force: false, revive: false, playSound: true) == true)
            AddCount(-1);
        if (GameplayManager.IsPlayerOnBase())
            PlayerDataManager.Save();
    }

    public override void StopUseItem() { }

    public override int GetCount() => Medkit.GetCount();

    public override void AddCount(int count) => Medkit.AddCount(count);

    private int Points()
    {
        var points = Medkit.hitPoints;
        if (Perks.Contains<DoctorBonus>())
            points *= Perks.GetParameter<DoctorBonus>();
        return points + (int)(points / 100f * Perks.GetParameter<FirstAidKitEfficiencyGroupPumping>());
    }
}
