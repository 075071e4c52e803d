using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Menu;

public sealed class YardTests : MenuFixture
{
    [Fact]
    public void A_tap_pays_and_kills_and_a_fallen_one_is_only_pushed()
    {
        Start();
        Run(0.5f);
        var zombie = Nearest();
        var money = PlayerDataManager.Data.Money;
        Tap(zombie.Transform.Find("body")!.Position);
        Run(0.1f);
        Assert.InRange(PlayerDataManager.Data.Money - money, 1, 4);
        Assert.True(zombie.isDead);
        Run(2);

        var body = zombie.GetComponent<RagdollZombie>()!.spineRB;
        Assert.InRange(body.Transform.Position.Y, 0, 0.6f);
        money = PlayerDataManager.Data.Money;
        Tap(body.Transform.Position);
        Run(0.02f);
        Assert.InRange(body.Velocity.Length(), 0.2f, 5); // more or less, as he lies
        Start();
        Assert.Equal(money, PlayerDataManager.Data.Money);
    }

    [Fact]
    public void A_barrel_that_is_tapped_throws_those_who_stand_near()
    {
        Start();
        Run(0.5f);
        var barrel = (ExplosiveBarrelScript)GameObject.FindAll<ExplosiveBarrelScript>()[^1];
        var zombie = Zombies()[0];
        zombie.GetComponent<Engine.Navigation.NavigationAgent>()!.Enabled = false;
        zombie.Transform.Position = barrel.Transform.Position + new Vector3(1.5f, 0, 0.5f);
        Run(0.02f);
        Tap(barrel.Transform.Position + new Vector3(0, 0.5f, 0));
        RunUntil(() => zombie.isDead, atMost: 0.5f);
        Assert.InRange(zombie.GetComponent<RagdollZombie>()!.spineRB.Velocity.Length(), 2, 25);
        Assert.NotNull(GameObject.Find("BarrelWreck"));
    }

    [Fact]
    public void The_dead_stay_in_sight()
    {
        Start();
        var places = Zombies().Select(zombie => zombie.Transform.Position).ToArray();
        for (var i = 0; i < 6; i++)
        {
            Run(10);
            foreach (var zombie in Zombies())
            {
                var seen = Camera.Main!.WorldToViewport(zombie.Transform.Position + Vector3.UnitY);
                Assert.True(seen.X is > 0 and < 1 && seen.Z > 0, $"{zombie.GameObject.Name} stands at {zombie.Transform.Position}.");
            }
        }
        Assert.Contains(Zombies().Zip(places), pair => Vector3.Distance(pair.First.Transform.Position, pair.Second) > 2);
    }

    private static MenuDamageManager[] Zombies() => GameObject.FindAll<MenuDamageManager>().Cast<MenuDamageManager>().ToArray();

    private static MenuDamageManager Nearest() => Zombies().MinBy(zombie => Vector3.Distance(zombie.Transform.Position, Camera.Main!.Transform.Position))!;

    /// <summary>As a finger does, past the panels.</summary>
    private void Tap(Vector3 place)
    {
        var at = Camera.Main!.WorldToScreen(place);
        Device.Touch(1, new Vector2(at.X, at.Y));
        Run(0.05f);
        Device.Lift(1);
        Run(0.02f);
    }
}
