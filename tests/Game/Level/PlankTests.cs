using Engine.Navigation;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Ground = Engine.Navigation.Navigation;
using Tests.Units;

namespace Tests.Level;

public sealed class PlankTests : IDisposable
{
    private readonly UnitYard _yard = new();
    private readonly PlankPlace _doorway = GameObject.Find("doorway")!.GetComponent<PlankPlace>()!;
    private readonly NavigationPath _path = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void From_the_first_plank_to_the_last_nobody_finds_a_way_through()
    {
        Assert.True(IsOpen);
        for (var i = 0; i < 5; i++)
            _doorway.AddPlank(); // the first is still on its way
        Assert.Single(Planks);
        Assert.True(IsOpen);
        _yard.Run(2);
        Assert.False(IsOpen);
        Fill();
        Assert.False(_doorway.CanInstallPlank());

        var lowest = Planks[0];
        Strike(100);
        Strike(100);
        Assert.False(IsOpen);
        Fill();
        Assert.Equal((3, 1), (Planks.Count, lowest.Exists() ? 0 : 1));
        for (var i = 0; i < 3; i++)
            Strike(100);
        _yard.Run(0.2f);
        Assert.True(IsOpen);
        _doorway.AddPlank();
        _yard.Run(2);
        Assert.False(IsOpen);
    }

    /// <summary>An explosion counts threefold and goes from plank to plank; what holds takes the rest again.</summary>
    [Theory]
    [InlineData(DamageType.Explosion, 50, "")]
    [InlineData(DamageType.Explosion, 20, "20 100")]
    [InlineData(DamageType.Explosion, 34, "")]
    [InlineData(DamageType.Radiation, 500, "100 100")]
    [InlineData(DamageType.MeleeHit, 30, "70 100")]
    [InlineData(DamageType.MeleeHit, 500, "100")]
    public void What_hits_the_doorway_hurts_its_planks(DamageType type, float damage, string left)
    {
        _doorway.AddPlank();
        _yard.Run(2);
        _doorway.AddPlank();
        _yard.Run(2);
        Strike(damage, type);
        _yard.Run(0.1f);
        Assert.Equal(left, string.Join(' ', Planks.Select(static plank => plank.currentHP)));
    }

    /// <summary>Whoever sees an enemy's face between two boards hits it.</summary>
    [Theory]
    [InlineData(0.95f, false)]
    [InlineData(1.31f, true)]
    public void Shots_go_through_the_gaps_but_nobody_else_does(float height, bool isStopped)
    {
        Fill();
        var (from, way) = (_doorway.Transform.Point(new Vector3(0.4f, height, 1.5f)), _doorway.Transform.Direction(-Vector3.UnitZ));
        Assert.Equal(isStopped, Physics.Ray(from, way, out _, 3, AbstractWeapon.ShotLayers));
        Assert.True(Physics.Ray(from, way, out _, 3, LayerMask.Of("Default", "Barrier")));
    }

    [Fact]
    public void A_boss_needs_one_blow_for_each()
    {
        PlayerDataManager.Data.Items.CurrentPlank = (int)PlankItemType.Metal_Armored;
        Fill();
        var boss = _yard.Spawn(new Vector3(-10, 0, -13), "BOSS_BRUTE.config");
        _doorway.ApplyDamage(new DamageImpact { damageValue = 1, attacker = boss.scriptRoot });
        _yard.Run(0.1f);
        Assert.Equal([800, 800], Planks.Select(static plank => plank.currentHP));
    }

    [Fact]
    public void A_kind_that_no_longer_exists_is_the_first()
    {
        PlayerDataManager.Data.Items.CurrentPlank = 17;
        _doorway.AddPlank();
        Assert.Equal(PlankItemType.Wooden_Rotten, Planks[0].plankID);
    }

    /// <summary>New players stood in the open doorway of a barn, and nothing happened. In a cell he would shut himself in.</summary>
    [Theory]
    [InlineData(1.6f, 180, false, true)]
    [InlineData(1.6f, 0, true, false)]
    [InlineData(-1.6f, 0, false, false)]
    [InlineData(-1.6f, 0, true, true)]
    [InlineData(0.1f, 0, true, true)]
    [InlineData(-1.6f, 180, true, false)]
    public void Whoever_looks_through_it_boards_it_up_where_that_leaves_him_a_way(float distance, float turn, bool hasWayAround, bool isOffered)
    {
        var player = PlayerHealthController.Instance!.Transform;
        player.Place(_doorway.Transform.Point(new Vector3(0, 1.1f, distance)), Turn.FromAngles(0, turn, 0));
        _doorway.hasWayAround = hasWayAround;
        Assert.Equal(isOffered, _doorway.CheckPlayerLookAt(player));
    }

    private List<Plank> Planks => _doorway.GameObject.GetComponentsBelow<Plank>();

    private bool IsOpen => Ground.FindPath(new Vector3(-10, 0, -13), new Vector3(-10, 0, -5), _path) && _path.Status == PathStatus.Complete;

    private void Fill()
    {
        while (_doorway.CanInstallPlank())
        {
            _doorway.AddPlank();
            _yard.Run(2);
        }
    }

    private void Strike(float damage, DamageType type = DamageType.MeleeHit) =>
        _doorway.GameObject.GetComponentBelow<PlankZombie>()!.ApplyDamage(new DamageImpact { damageValue = damage, damageType = type });
}
