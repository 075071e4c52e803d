/*
 * Plays one save through five sessions that must run in order, since each leaves its state in a
 * shared folder for the next. Three go from a first win through a death to a beaten boss, and the
 * last two go on from a copy of the files taken while the result was still unclaimed. Between
 * sessions the fields carry the money and quick slots that the next must find, and the game's own
 * balance is compared with them. The helpers press keys, wait for windows and hand the pilot
 * goals. A second test only renders fixed views of three scenes.
 */
using Engine.Input;
using Engine.Physics;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Road;

/// <summary>The whole road of the first evening, as a player goes it: menu, hub, map, fight, home, and all again after the program's end.</summary>
public sealed class FirstFightTests : IDisposable
{
    /// <summary>
    /// The next visit must start one wave later, at 4, and has LastWave minus this, 6 - 3 = 3
    /// waves, left to win.
    /// </summary>
    private const int FirstCheckpoint = 3;
    private const int LastWave = 6;
    private const int CrowdedWave = 6;
    private const int Medkit = 500;
    /// <summary>
    /// Middle of the band, as a share of the screen's width, in which an enemy counts as well
    /// placed. With an aside of 0.15 the band runs from 0.27 to 0.57, with 0.3 from 0.12 to 0.72.
    /// </summary>
    private const float FreeOfWeapon = 0.42f;

    /// <summary>What a player should have seen; a picture is kept of each.</summary>
    private readonly Dictionary<string, Func<Pilot, bool>> _moments = new()
    {
        ["walker"] = static pilot => Faces(pilot, "WALKER", 6),
        ["runner"] = static pilot => Faces(pilot, "RUNNER", 6),
        ["armoured"] = static pilot => Faces(pilot, "ARMORED", 8),
        ["brute"] = static pilot => Faces(pilot, "BOSS_BRUTE", 8),
        ["boss_bar"] = static pilot => Faces(pilot, "BOSS_BRUTE", 15),
        ["crowd"] = static pilot => pilot.InView.Count(static unit => IsBeforeHim(unit, 20, aside: 0.3f)) > 3,
        ["red_screen"] = static _ => PlayerDataManager.Data.Health is > 0 and < 20,
    };

    /// <summary>
    /// The test framework makes a new instance for each test case, so each gets its own empty
    /// folder, and no progress leaks from one case into another.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("road").FullName;
    /// <summary>
    /// What the balance should be by now. Each step that earns or spends changes it, and it
    /// outlives the sessions, so the next start can be checked against it.
    /// </summary>
    private int _money;
    private string _bar = "";

    private static GameplayManager Game => GameplayManager.Instance!;

    private static int Balance => PlayerDataManager.Data.Money;

    /// <summary>
    /// Counts from the start of this visit, not from the level's first wave: who enters at wave 4
    /// and wins 4, 5 and 6 has 3 here.
    /// </summary>
    private static int WavesPassed => Game.levelResultData.battleWavesPassed;

    /// <summary>
    /// The cast fails outside a story level, so read it only once EnterChosenLevel has returned.
    /// </summary>
    private static int NextWave => ((StoryMission)Game.mission!).GetStartIndexWaveStoreMode();

    /// <summary>
    /// An empty slot gives null, which the join writes as nothing between its commas. So a weapon
    /// that moved to another slot changes the text as well as one that is lost.
    /// </summary>
    private static string Bar => string.Join(", ", ShortcutManager.Instance!.shortcutsList.Select(static slot => slot.currentItem.OrNone()?.itemData.itemName));

    private static bool IsHome => Game.mission.OrNone() is BaseMission && !LocationLoadManager.IsLoading;

    private static bool IsOffered => AbstractDialog.all.Exists(static window => window is AbstractOfferWindow);

    /// <summary>
    /// Takes the "killed" folder inside it along, so that one needs no cleaning of its own.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void What_is_won_stays_won()
    {
        Session.Run(_folder, _moments, WinThreeWaves);
        Session.Run(_folder, _moments, DieWithGains);
        Session.Run(_folder, _moments, WinLevel);
        // This folder exists only once WinLevel has copied the files into it. From here on the
        // first folder is no longer played.
        Session.Run(_folder + "/killed", _moments, BePaidOnce);
        Session.Run(_folder + "/killed", _moments, FindAllAsItWas);
    }

    /// <summary>
    /// Checks only that the launcher ends with 0. The picture is written under the place's name and
    /// compared with nothing.
    /// </summary>
    [Theory]
    [InlineData("farm", "Level_101_Farm", "980 9 -16", "1006 0 0")]
    [InlineData("streets", "Level_102_Streets", "991 3 -9.4", "1010 1.5 -6")]
    [InlineData("ice_cave", "Level_103_IceCave", "997 6 -16", "1002 2 6")]
    public void Each_place_has_its_view(string name, string scene, string from, string towards) =>
        Assert.Equal(0, Launcher.Run(["--scene", scene, "--from", from, "--towards", towards, "--picture", Path.Combine(Session.PictureFolder, name + ".png")]));

    private async Task WinThreeWaves(Session session)
    {
        await EnterHub(session);
        // Taken from the game rather than assumed, so the test doesn't depend on how much a new
        // player is given.
        _money = Balance;
        await session.Keep("hub");
        await EnterLevel(session);
        await session.Keep("gate");
        await session.PlayUntil(static () => WavesPassed == FirstCheckpoint, "three waves won");
        await Wait.RealSeconds(1);
        await session.Keep("checkpoint");
        await GoHome(session);
        await Claim(session);
        await SeeThePass(session);
        await ClaimDailyReward(session);
        await BuyRifle(session);
        // Noted after the purchase, so the next session also proves that the rifle kept its slot.
        _bar = Bar;
        await session.Leave();
    }

    private async Task DieWithGains(Session session)
    {
        await EnterHub(session);
        // The one portal counted here is what death uses up: the check at the end of this session
        // expects 0.
        Assert.Equal((_money, _bar, 1), (Balance, Bar, PlayerDataManager.Data.Portals));
        await EnterLevel(session);
        Assert.Equal(FirstCheckpoint + 1, NextWave);
        // Without some gain before he dies, the later comparison couldn't tell kept money from
        // lost money.
        await session.PlayUntil(static () => Game.levelResultData.battleMoneyEarned > 20, "something earned");
        session.Pilot.IsResigned = true;
        await session.PlayUntil(static () => UIManager.IsActiveWindow("DeathWindow"), "death", atMost: 90);
        await Wait.RealSeconds(2);
        await session.Keep("death");
        _money += Game.levelResultData.battleMoneyEarned;
        await session.Press(Key.Enter);
        // An offer may cover the hub before he can walk, so either sign ends the wait. RefuseOffer
        // then clears the window if there is one.
        await session.Until(static () => IsHome && (CharacterKeys.AreHeard || IsOffered), "the portal brings him home");
        await RefuseOffer(session);
        // Death costs the portal but not the gains, and he stands in the hub with full health.
        Assert.Equal((_money, 0, 100f), (Balance, PlayerDataManager.Data.Portals, PlayerDataManager.Data.Health));
        await session.Leave();
    }

    /// <summary>The program is killed while the result is open: what lies on the disk then is all that is left.</summary>
    private async Task WinLevel(Session session)
    {
        await EnterHub(session);
        Assert.Equal(_money, Balance);
        await EnterLevel(session);
        // He enters at wave 4, so the level's sixth wave is the third of this visit.
        await session.PlayUntil(static () => WavesPassed == LastWave - FirstCheckpoint, "the brute beaten", atMost: 180);
        await GoHome(session);
        // Added although he hasn't claimed it: BePaidOnce expects this sum after the next start,
        // without adding anything itself.
        _money += Game.levelResultData.battleMoneyEarned;
        await Session.PassOnEveryClock(2); // preferences are written by the real one
        Directory.CreateDirectory(_folder + "/killed");
        // Lists only the files directly in the folder, so the new "killed" folder isn't copied
        // into itself. Files of the same name there would make the copy throw.
        foreach (var file in Directory.GetFiles(_folder))
            if (Path.GetFileName(file) != "running")
                File.Copy(file, Path.Combine(_folder, "killed", Path.GetFileName(file)));
    }

    private async Task BePaidOnce(Session session)
    {
        await EnterHub(session, hasResult: true);
        // Leaves time for a second payment to arrive, which the exact comparison below would
        // catch.
        await Wait.RealSeconds(3);
        Assert.Equal(_money, Balance);
        await OpenMap(session);
        await session.Keep("unlocking");
        await Wait.RealSeconds(3);
        await session.Keep("unlocked");
        // The second level opens through the win in the first, so this shows that progress
        // survived along with the money.
        Assert.True(LocationManager.Instance!.GetLocationContainer(2)!.IsLevelOpened());
        await session.Press(Key.Escape);
        await session.Leave();
    }

    /// <summary>
    /// Starts once more on the folder that BePaidOnce has left in the usual way. The same sum as
    /// before means that the result wasn't paid again.
    /// </summary>
    private async Task FindAllAsItWas(Session session)
    {
        await EnterHub(session);
        await Wait.RealSeconds(3);
        Assert.Equal(_money, Balance);
        Assert.True(LocationManager.Instance!.GetLocationContainer(2)!.IsLevelOpened());
        await MeetTheRest(session);
    }

    /// <summary>A late wave of the streets brings whomever the farm doesn't know, and many at once.</summary>
    private async Task MeetTheRest(Session session)
    {
        // Writes the progress straight into the player's data instead of playing up to it. It must
        // come before the level is entered, and the assertion below checks that the level took it
        // over.
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 2, CrowdedWave);
        PlayerDataManager.Data.Items.SetItemsCount(Medkit, 9); // he has to live long enough to see them all
        await OpenMap(session);
        await EnterChosenLevel(session);
        Assert.Equal((2, CrowdedWave), (Game.currentLevelSerialNumber, NextWave));
        session.Pilot.IsResigned = true; // lets them come
        // Waits for the crowd's picture, or for health below 60, so that he takes up the fight
        // again while he has some left. If an earlier session already met a crowd, the wait ends
        // at once.
        await session.PlayUntil(() => !_moments.ContainsKey("crowd") || PlayerDataManager.Data.Health < 60, "they come");
        session.Pilot.IsResigned = false;
        // The sessions share one table of moments, so those met on the farm needn't be met again
        // here. The wait ends when the table is empty.
        await session.PlayUntil(() => _moments.Count == 0, "all that a player should have seen");
    }

    /// <summary>A result that the last start left behind is paid here.</summary>
    private static async Task EnterHub(Session session, bool hasResult = false)
    {
        await session.Begin();
        // The pass window must be closed before the wait below, which looks only for a free hub or
        // an offer.
        if (hasResult)
            await SeeThePass(session);
        await session.Until(static () => GameplayManager.Instance.Exists() && (CharacterKeys.AreHeard || IsOffered), "he stands in the hub");
        await RefuseOffer(session);
    }

    private static async Task RefuseOffer(Session session)
    {
        // An offer may open a little after the hub does. Looking at once could miss it, and it
        // would then cover the next step.
        await Wait.RealSeconds(2);
        if (IsOffered)
            await session.Press(Key.Escape);
        await session.Until(static () => CharacterKeys.AreHeard, "he can walk");
        await Wait.RealSeconds(1);
    }

    /// <summary>Goes to the arsenal's counter and buys what he longs for since the farm.</summary>
    private async Task BuyRifle(Session session)
    {
        session.Pilot.Goal = WeaponShopTrigger.Instance!.Transform.Position;
        await session.PlayUntil(static () => GameGUIManager.Instance!.shopButton.view.isShowingNow, "the counter offers its goods", atMost: 20);
        // Takes the goal away before the shop opens, so the pilot has no errand left when play
        // goes on.
        session.Pilot.Goal = null;
        await session.Press(Key.E);
        await session.Until(static () => WeaponShopWindow.Instance is { isLoaded: true }, "the arsenal opens");
        await Wait.RealSeconds(1);
        await session.Press(Key.E); // from the pistols to the rifles
        await Wait.RealSeconds(1);
        await session.Keep("arsenal");
        await session.Press(Key.Enter);
        await session.Until(static () => WeaponItemsManager.Instance!.GetCurrentWeaponItem()?.weaponData.type == WeaponItemType.Carbine, "he holds it");
        await Wait.RealSeconds(1);
        await session.Keep("bought");
        await session.Press(Key.Escape);
        await session.Until(static () => CharacterKeys.AreHeard, "he walks on");
        // The price is read from the weapon he now holds, so this relies on the wait above having
        // seen the carbine in his hand.
        _money -= WeaponItemsManager.Instance!.GetCurrentWeaponItem()!.weaponData.priceItem;
        Assert.Equal(_money, Balance);
    }

    private static async Task OpenMap(Session session)
    {
        await session.Press(Key.Enter);
        await session.Until(static () => UIManager.IsActiveWindow("LevelMapWindow"), "the level map opens");
        await Wait.RealSeconds(1.5f);
    }

    private static async Task EnterLevel(Session session)
    {
        await OpenMap(session);
        await session.Keep("map");
        await EnterChosenLevel(session);
    }

    /// <summary>
    /// Expects the level map to be open already, and takes whichever level is chosen on it.
    /// </summary>
    private static async Task EnterChosenLevel(Session session)
    {
        await session.Press(Key.Enter);
        await session.Until(static () => Game.mission.OrNone() is StoryMission && CharacterKeys.AreHeard, "he stands in the level");
        await Wait.RealSeconds(3); // the portal around him fades
    }

    /// <summary>
    /// Ends with the result window still open. The caller decides whether to claim it, as Claim
    /// does, or to leave it lying, as WinLevel does.
    /// </summary>
    private static async Task GoHome(Session session)
    {
        session.Pilot.Goal = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        await session.PlayUntil(static () => IsHome, "he walks home through the gate", atMost: 20);
        session.Pilot.Goal = null;
        await session.Until(static () => UIManager.IsActiveWindow("ResultWindow"), "the result opens");
        await Wait.RealSeconds(6);
        await session.Keep("result");
    }

    private async Task Claim(Session session)
    {
        // Read before the window is closed. It must be above zero, or the comparison at the end
        // would also hold if nothing were paid.
        var gain = Game.levelResultData.battleMoneyEarned;
        Assert.True(gain > 0);
        await session.Press(Key.Enter);
        await session.Until(static () => !UIManager.IsActiveWindow("ResultWindow"), "the result is claimed");
        await Wait.RealSeconds(1);
        _money += gain;
        Assert.Equal(_money, Balance);
    }

    /// <summary>His fight moves the bar of the pass; he doesn't press the bonus.</summary>
    private static async Task SeeThePass(Session session)
    {
        // Waits for the button rather than the window, since Escape is meant to come only when the
        // pass can be closed. A missing window gives null, which counts as not yet.
        await session.Until(static () => BattlePassResultWindow.Instance.OrNone()?.closeButton.IsUsable == true, "the bar of the pass has moved");
        await Wait.RealSeconds(1);
        await session.Keep("pass");
        await session.Press(Key.Escape);
        await session.Until(static () => !UIManager.IsActiveWindow("BattlePassResultWindow"), "the pass closes");
    }

    /// <summary>The hub greets him when he comes home for the first time.</summary>
    private async Task ClaimDailyReward(Session session)
    {
        await session.Until(static () => UIManager.IsActiveWindow("DailyRewardWindow"), "the daily reward opens");
        await Wait.RealSeconds(2);
        await session.Keep("daily_reward");
        await session.Press(Key.Enter);
        await session.Until(static () => UIManager.IsActiveWindow("RewardWindow"), "the gift shows");
        await Wait.RealSeconds(2);
        await session.Keep("reward");
        await session.Press(Key.Enter);
        await session.Until(static () => CharacterKeys.AreHeard, "the gift is taken");
        // The size of the gift isn't known here, so it is enough that the balance grew. The new
        // balance then becomes the one that later steps reckon from.
        Assert.True(Balance > _money);
        _money = Balance;
    }

    /// <summary>
    /// Compares only the start of the name, so variants with a longer name count too, and one
    /// fitting enemy is enough.
    /// </summary>
    private static bool Faces(Pilot pilot, string kind, float within) =>
        pilot.InView.Any(unit => unit.unitData.name.StartsWith(kind, StringComparison.Ordinal) && IsBeforeHim(unit, within, aside: 0.15f));

    /// <summary>Near enough to be known in a picture, and not at its edge.</summary>
    private static bool IsBeforeHim(Unit unit, float within, float aside)
    {
        var (eye, chest) = (Camera.Main!, unit.Transform.Position + Vector3.UnitY * 1.25f);
        // The height on the screen isn't tested, only distance, being in front of the camera, the
        // sideways band and a free line to the chest.
        return Vector3.Distance(eye.Transform.Position, chest) < within
            && eye.WorldToViewport(chest) is { Z: > 0 } place && MathF.Abs(place.X - FreeOfWeapon) < aside
            && !Physics.IsBlocked(eye.Transform.Position, chest, LayerMask.Of("Default"));
    }
}
