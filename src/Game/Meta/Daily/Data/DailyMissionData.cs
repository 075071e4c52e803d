namespace Korvath;

/// <summary>A mood: whatever may come together in a level of the day. One of each list is drawn.</summary>
public class DailyMissionData : DataAsset
{
    public List<FreeModeLocationData> locations = [];
    public List<WeaponItemData> weapons = [];
    public List<ScenarioData> scenarios = [];
    public List<ZombieParamsModifierData> zombieParamsModifiers = [];
    public List<ZombieVisualModifierData> zombieVisualModifiers = [];
    public List<PlayerVisualModifierData> playerVisualModifiers = [];

    /// <summary>Drawn by their chance, none of them twice.</summary>
    public List<RewardItemAsset> rewards = [];
    public int selectRewardsCount = 1;
}
