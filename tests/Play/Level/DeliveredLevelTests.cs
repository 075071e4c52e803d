using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

/// <summary>A level whose scene comes while one plays.</summary>
public sealed class DeliveredLevelTests : IDisposable
{
    private readonly string _device = Directory.CreateTempSubdirectory("device").FullName;

    public void Dispose() => Directory.Delete(_device, recursive: true);

    /// <summary>It comes when it opens, stays without a network, and everything in it is the same as everywhere.</summary>
    [Fact]
    public void A_level_arrives_when_it_opens_and_can_be_played_offline_from_then_on()
    {
        using (var world = new GameWorld(_device))
        {
            var level = Level();
            world.Run(4);
            Assert.False(level.canLoadScene);
            Assert.True(DLC_Unpacker.Instance!.IsTextureDownloaded("posters/wall_1"));

            var walker = Resources.Asset<LocationDataContainer>("Farm_101");
            level.isOpened = true;
            world.RunUntil(() => level.canLoadScene, atMost: 5);
            Assert.Same(walker, Resources.Asset<LocationDataContainer>("Farm_101"));
        }
        using (var world = new GameWorld(_device))
        {
            OutsideServices.Connection = Services.Web.ConnectionKind.None;
            Level().isOpened = true;
            world.RunUntil(static () => Level().canLoadScene, atMost: 5);
            LocationManager.Instance!.currentLocationGroupType = LocationGroupType.Hardcore;
            var lastWave = Level().storyModeLocationData!.zombieWaves.Count;
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Hardcore, 1, lastWave);
            world.EnterLevel();
            Assert.Equal("Level_151_FarmNight", world.Host.Scenes.Loaded[^1].Name);
            world.RunUntil(() => world.Spawner.waveActive.HasUnits, atMost: 40);
            Assert.All(world.Spawner.waveActive.GetUniList(), static unit => Assert.Same(Resources.Asset<AbstractUnitData>(unit.unitData.name), unit.unitData));
            world.WinWave();
            world.GoHome();
            Assert.IsType<BaseMission>(world.Game.mission);
            Assert.Equal(lastWave + 1, PlayerDataManager.Data.Locations.GetStoryWavesOnLevel(LocationGroupType.Hardcore, 1));
        }
    }

    private static LocationDataContainer Level() => LocationManager.Instance!.GetLocationContainer(LocationGroupType.Hardcore, 1)!;
}
