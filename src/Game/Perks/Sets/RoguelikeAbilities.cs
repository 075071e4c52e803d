namespace Korvath;

/// <summary>The perks of a run: the player's own, and those of the weapons that he has found.</summary>
public class RoguelikeAbilities : ActiveAbilities
{
    /// <summary>The stored perks, none of which starts anything.</summary>
    public static RoguelikeAbilities ParseOnly(string json)
    {
        var abilities = new RoguelikeAbilities();
        abilities.AddStored(ReadIds(json));
        return abilities;
    }

    /// <summary>Resumes a run: its set gets the stored perks, and those that are held once start anew. The run's weapons may still be unknown.</summary>
    public override AbstractAbilities Parse(string json)
    {
        var stored = base.Parse(json);
        foreach (var bonus in stored.Data)
            if (bonus.once)
                bonus.AddBonus();
            else
                RoguelikeManager.Abilities.Add(bonus);
        return stored;
    }

    protected override AbstractAbilities? FindWeapon(int weaponID) => RoguelikeManager.Items.GetWeaponByID(weaponID)?.Ability;
}
