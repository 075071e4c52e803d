using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Menu;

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
        Assert.InRange(body.Velocity.Length(), 0.5f, 5);
        Assert.Equal(money, PlayerDataManager.Data.Money);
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
