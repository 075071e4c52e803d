/*
 * Plays practices on a shooting range built from an inline prefab and checks their phases, their
 * pay and the style given to the shooter. The constructor creates the player data and gameplay
 * managers before it copies the prefab, and the tests drive that copy through BeginPractice, Run
 * and EndPractice. The style theory fills a result object of its own instead.
 */
using Engine.Interface;
using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Tests.Hub;

public sealed class RangeTests : HudFixture
{
    private readonly ShootingGalleryManager _range;

    public RangeTests()
    {
        new GameObject("record").Copy().AddComponent<PlayerDataManager>();
        new GameObject("game").Copy().AddComponent<GameplayManager>();
        // Both ends of the spawn delay are 3, which takes chance out of when a target appears, so
        // a fixed run can expect exactly one.
        Content.Add("prefabs/trial_range.xml", """
            <object>
              <ShootingGalleryManager targetRails="#rail" reward="RangeMoney"/>
              <object name="movementSoundObject"/>
              <object name="rail"><ShootingGalleryRail targetPrefabsList="props/range/target" poolSize="2"><spawnDelay min="3" max="3"/></ShootingGalleryRail><object name="point1"/><object name="point2" at="4 0 0"/></object>
            </object>
            """);
        Host.Content.Refresh();
        _range = Host.Content.Prefab("trial_range")!.Copy().GetComponent<ShootingGalleryManager>()!;
        Run(2);
    }

    [Fact]
    public void A_practice_ends_with_its_money_which_is_paid_once()
    {
        _range.BeginPractice();
        Run(60);
        Assert.Equal((true, false), (_range.useUnlimitedAmmo, _range.isTrainingNow));
        // After 60 steps ammunition is unlimited but training is still off; at 60 + 150 = 210
        // training is on and a target stands.
        Run(150);
        Assert.True(_range.isTrainingNow);
        var target = Assert.Single(_range.GetComponentsBelow<ShootingGalleryTarget>());
        target.ApplyDamage(1, explosion: false);
        _range.AddShotAttempts();
        _range.AddShotsOnTarget();
        _range.AddHeadshots();

        Run(32 * 60);
        var window = Assert.IsType<ShootingGalleryResultWindow>(Assert.Single(AbstractDialog.all));
        Assert.Equal(15, Preferences.GetInt("ShootingGallery"));
        // The stored sum grows while the window is open, from 15 to 30, so the claim has to wait
        // for this run.
        Run(130);
        Assert.Equal(30, Preferences.GetInt("ShootingGallery"));
        var before = PlayerDataManager.Data.Money;
        foreach (var button in window.claimButtons)
            button.Clicked.Raise();
        Assert.Equal((before + 30, 0), (PlayerDataManager.Data.Money, Preferences.GetInt("ShootingGallery")));
    }

    /// <summary>The figure is made of many pieces, and each of them lies in the blast.</summary>
    [Fact]
    public void A_grenade_hits_a_target_once()
    {
        _range.BeginPractice();
        Run(210);
        var target = Assert.Single(_range.GetComponentsBelow<ShootingGalleryTarget>());
        var grenade = new GameObject("grenade").Copy();
        grenade.Transform.Position = target.Transform.Position + Vector3.UnitY;
        new GrenadeBlast(grenade) { Radius = 3, Damage = 100 }.Burst();
        Assert.Equal(1, _range.resultData.shotsOnTarget);
    }

    [Fact]
    public void Whoever_leaves_in_the_countdown_has_never_practised()
    {
        _range.BeginPractice();
        Run(60);
        _range.EndPractice();
        // Longer than the 32 * 60 steps that bring up the window in a full practice, so a
        // countdown still running would show.
        Run(40 * 60);
        Assert.Equal((false, false), (_range.useUnlimitedAmmo, _range.isTrainingNow));
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>
    /// Accuracy is hits per shot in percent, cut to a whole number: 2 of 3 give 66, 12 of 10 stop
    /// at 100, and no shots give 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, "barn_door")]
    [InlineData(3, 2, 0, 66, "barn_door")]
    [InlineData(10, 7, 0, 70, "steady_hand")]
    [InlineData(10, 12, 5, 100, "sharpshooter")]
    [InlineData(40, 12, 9, 30, "garden_hose")]
    public void Accuracy_and_heads_make_the_style(int shots, int hits, int heads, int accuracy, string style)
    {
        var result = new ShootingGalleryManager.ResultData(3, 5);
        for (var i = 0; i < shots; i++)
            result.AddShotAttempts();
        for (var i = 0; i < hits; i++)
            result.AddShotsOnTarget();
        Assert.Equal(accuracy, (int)result.GetShootAccuracyPercent());
        var window = (ShootingGalleryResultWindow)UIManager.ShootingGalleryResultWindow()!;
        Assert.Equal("range/" + style, window.GetStyleSpriteName(hits, accuracy, heads));
    }
}
