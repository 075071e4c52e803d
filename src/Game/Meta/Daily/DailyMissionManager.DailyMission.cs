using System.Text.Json;

namespace Korvath;

public partial class DailyMissionManager
{
    /// <summary>One of the two levels: a place, who comes there, what the player holds, and what is strange about it.</summary>
    public class DailyMission(int index)
    {
        public int index = index;
        public FreeModeLocationData? locationData;
        public ScenarioData? scenarioData;
        public WeaponItemData? weaponData;
        public ZombieParamsModifierData? zombieParamsModifierData;
        public ZombieVisualModifierData? zombieVisualModifierData;
        public PlayerVisualModifierData? playerVisualModifierData;
        public List<RewardItemAsset> rewards = [];

        /// <summary>It can be played. One that a tester has composed has no prizes of its own.</summary>
        public bool IsOpen => GetMissingPart() is null;

        /// <summary>Why the level can't be stored; none if it can.</summary>
        public string? GetFault() => GetMissingPart() ?? (rewards.Count == 0 ? "rewards count is 0" : null);

        private string? GetMissingPart() =>
            locationData is null ? "location is null"
            : scenarioData is null ? "scenario is null"
            : weaponData is null ? "weapon is null"
            : zombieParamsModifierData is null ? "zombieParams is null"
            : zombieVisualModifierData is null ? "zombieVisual is null"
            : playerVisualModifierData is null ? "playerVisual is null" : null;

        public string Write() => Json.Write(new SaveData
        {
            index = index,
            serialNumber = locationData?.locationContainer?.serialNumber ?? 0,
            scenarioDataName = scenarioData?.name ?? "",
            weaponID = weaponData?.itemID ?? 0,
            zombieParamsModifierID = zombieParamsModifierData?.name ?? "",
            zombieVisualModifierID = zombieVisualModifierData?.name ?? "",
            playerVisualModifierID = playerVisualModifierData?.name ?? "",
            rewards = rewards.ConvertAll(static reward => reward.name),
        });

        /// <summary>Finds the stored parts again; those that are gone stay empty.</summary>
        public void Read(string text, DailyMissionDataList all)
        {
            if (Parse(text) is not { } saved)
                return;
            locationData = all.GetAllLocations().Find(place => place.locationContainer?.serialNumber == saved.serialNumber);
            scenarioData = all.GetAllScenarios().Find(scenario => scenario.name == saved.scenarioDataName);
            weaponData = all.GetAllWeapons().Find(weapon => weapon.itemID == saved.weaponID);
            zombieParamsModifierData = all.GetAllZombieParamsModifiers().Find(modifier => modifier.name == saved.zombieParamsModifierID);
            zombieVisualModifierData = all.GetAllZombieVisualModifiers().Find(modifier => modifier.name == saved.zombieVisualModifierID);
            playerVisualModifierData = all.GetAllPlayerVisualModifiers().Find(modifier => modifier.name == saved.playerVisualModifierID);
            var known = all.GetAllRewards();
            rewards = [.. saved.rewards.SelectMany(name => known.Where(reward => reward.name == name))];
        }

        private static SaveData? Parse(string text)
        {
            try
            {
                return text.Length == 0 ? null : Json.Read<SaveData>(text);
            }
            catch (JsonException)
            {
                return null;
            }
        }

        /// <summary>Stored in this order and spelling.</summary>
        public class SaveData
        {
            public int index;
            public int serialNumber;
            public string scenarioDataName = "";
            public int weaponID;
            public string zombieParamsModifierID = "";
            public string zombieVisualModifierID = "";
            public string playerVisualModifierID = "";
            public List<string> rewards = [];
        }
    }
}
