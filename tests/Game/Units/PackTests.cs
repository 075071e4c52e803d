using Engine.Content;
using Korvath;

namespace Tests.Units;

public sealed class PackTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    /// <summary>The speed is a tenth of the real one. Above half of its top speed a runner runs.</summary>
    [Theory]
    [InlineData("WALKER.config", 0.005f, 2.2f, "False False")]
    [InlineData("WALKER.config", 0.2f, 2.2f, "True False")]
    [InlineData("RUNNER.config", 0.2f, 6.2f, "True False")]
    [InlineData("RUNNER.config", 0.6f, 6.2f, "True True")]
    public void Speed_chooses_the_pace(string data, float speed, float maxSpeed, string expected)
    {
        var unit = _yard.Build(data);
        var animator = unit.animationController.mainAnimator!;
        unit.animationController.Follow(speed, maxSpeed);
        Assert.Equal(expected, $"{animator.GetBool("Walk")} {animator.GetBool("Run")}");
        Assert.Equal(MathF.Max(0.01f, speed * Resources.Asset<UnitAnimationsPack>(unit.unitData.anims.packs.walk)!.speedMultiplier), animator.GetFloat("WalkSpeed"));
    }

    [Fact]
    public void A_day_replaces_packs_of_their_own_kind_and_gives_them_back()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9), "RUNNER.config");
        var trudge = Resources.Asset<UnitAnimationsPack>("ARMORED_WALK")!;
        unit.animationController.SetAnimPacks([new() { animKey = "walk", animPack = trudge }, new() { animKey = "run", animPack = trudge }]);
        Assert.Equal("trudge run_1", Playing());
        _yard.Run(0.5f);
        Assert.True(unit.animationController.canMove);
        unit.animationController.ResetAnimPacks();
        Assert.Equal("prowl run_1", Playing());

        string Playing() => string.Join(' ', unit.animationController.mainAnimator!.Clips.Where(clip => clip.Name is "walk_1" or "run_1").Select(clip => clip.Clip.name));
    }

    [Fact]
    public void Variants_are_drawn_by_their_weight()
    {
        var pack = new UnitAnimationsPack { animations = [new() { chancePercent = 0 }, new() { chancePercent = 100 }, new() { chancePercent = 0 }] };
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(2, pack.DrawVariant()));
        Assert.Equal(1, new UnitAnimationsPack { animations = [new()] }.DrawVariant());
    }

    [Fact]
    public void Equipment_of_one_hand_is_active_alone()
    {
        var unit = _yard.Build("BOSS_BRUTE.config");
        var equipment = unit.equipmentController;
        var fist = equipment.SelectEquipment("BRUTE_FIST")!;
        equipment.SelectEquipment("BRUTE_ARM");
        Assert.Equal(2, equipment.activeEquipments.Count);
        Assert.Equal(unit.skinController.skin!.Transform.FindBelow("grip.r"), fist.Transform.Parent);
        Assert.Equal(1.7f, fist.Transform.Scale.X, 0.001f);

        equipment.LoadEquipment("WALKER_HAND");
        var hand = equipment.SelectEquipment("WALKER_HAND")!;
        Assert.Equal((2, false, true), (equipment.activeEquipments.Count, fist.Transform[0].GameObject.ActiveSelf, hand.Transform[0].GameObject.ActiveSelf));
        equipment.DestoryEquipment("WALKER_HAND");
        Assert.Equal((0, fist), (equipment.activeEquipments.Count, equipment.GetEquipment("BRUTE_FIST")));
        Assert.Null(equipment.GetEquipment("WALKER_HAND"));
    }
}
