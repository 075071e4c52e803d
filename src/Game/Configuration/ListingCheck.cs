namespace Korvath;

/// <summary>Reports files that nobody ever meets, since the list by which the game knows them doesn't name them.</summary>
internal sealed class ListingCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        Compare<WeaponsDataList, WeaponItemData>(static list => list.items.OfType<WeaponItemData>(), "nobody can have it: name it in WeaponsDataList.xml");
        Compare<RoguelikeBonusData, AbstractBonus>(static list => [.. list.bonuses, .. list.weaponBonuses, .. list.pumping], "no run offers it: name it in RoguelikeBonusData.xml");
        Compare<RoguelikeMissionData, RoguelikeModeLocationData>(static run => [run.WarpBase, .. run.HardcocedMissions.SelectMany(static place => place.MissionWaves), .. run.Waves.SelectMany(static tier => tier.All)],
            "no run meets it: name it at the end of RoguelikeWavesData.xml, and in the Waves of RoguelikeMissionData.xml");
        var levels = content.Prefab("managers/LevelManagers")?.GetComponent<LocationManager>();
        Compare<LocationGroupData, LocationDataContainer>(group => [.. group.locationsList, levels?.prologueLocationDataContainer, levels?.testLocationDataContainer],
            "nobody gets there: name it at the end of its group's list, such as ClassicLevels.xml");
        Compare<DailyMissionDataList, DailyMissionData>(static list => [.. list.dailyMissions, .. list.hardcodedMissions.Select(static mission => mission.data), list.testMission],
            "no day has it: name it in Brawls.xml");
        Compare<DataAsset, InAppAbstractData>(static list => list is MoneyInAppsList money ? money.inAppsList : list is PortalInAppsList others ? others.inAppsList : [],
            "the bank doesn't sell it: name it in MoneyInAppsList.xml or PortalInAppsList.xml");

        void Compare<TList, T>(Func<TList, IEnumerable<T?>> read, string fault) where TList : DataAsset where T : DataAsset
        {
            var listed = content.AllAssets<TList>().SelectMany(read).ToHashSet();
            if (listed.Count > 0)
                foreach (var missing in content.AllAssets<T>().Where(item => !listed.Contains(item)))
                    content.Report(missing, fault);
        }
    }
}
