namespace Korvath;

/// <summary>The perks outside runs: weapons have those with which they were bought.</summary>
public class MainAbilities : ActiveAbilities
{
    protected override AbstractAbilities? FindWeapon(int weaponID) => PlayerDataManager.Data.AbilityWeapons.FindAbility(weaponID);
}
