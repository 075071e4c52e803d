using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

/// <summary>All kinds that the game has. A new one is tried here by existing.</summary>
public sealed class RosterTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public static TheoryData<string> Kinds =>
        new(Directory.EnumerateFiles(Path.Combine(GameContent.Folder, "data", "Units"), "*.config.xml", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).Order()!);

    public void Dispose() => _yard.Dispose();

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Each_kind_hurts_dies_and_comes_again(string kind)
    {
        var unit = _yard.Build(kind);
        for (var life = 0; life < 2; life++)
        {
            _yard.Player.SetHealth(100);
            _yard.Player.Transform.Position = new Vector3(0, 1.1f, 0);
            unit.Activate(new Vector3(0, 0, 8), Turn.FromAngles(0, 180, 0), true);
            _yard.Run(0.1f);
            Assert.Equal((true, unit.healthController.MaxHealth), (unit.Alive, unit.healthController.CurrentHealth));
            _yard.Host.RunUntil(() => _yard.Player.HP.Health < 100, atMost: 20);

            var isFree = false;
            unit.onCanUsedAgain.Add(Free);
            if (unit.Alive)
                unit.healthController.Kill(null);
            _yard.Host.RunUntil(() => isFree || !unit.scriptRoot.IsActive, atMost: 12);
            unit.onCanUsedAgain.Remove(Free);
            unit.Deactivate();
            _yard.Run(0.1f);

            void Free() => isFree = true;
        }
    }

    /// <summary>What one bumps into, in metres.</summary>
    [Theory]
    [InlineData("WALKER.config", 1.7f, 0.4f)]
    [InlineData("HOUND.config", 0.96f, 0.4f)]
    [InlineData("BOSS_BRUTE.config", 2.72f, 0.7f)]
    public void Each_stands_as_high_and_wide_as_he_looks(string kind, float height, float radius)
    {
        var frame = _yard.Build(kind).scriptRoot.GetComponent<CapsuleCollider>()!;
        Assert.Equal((height, radius), (MathF.Round(frame.Height, 2), frame.Radius));
    }

    [Fact]
    public void A_bloater_takes_his_own_along_and_leaves_acid_for_a_while()
    {
        var bloater = _yard.Spawn("BLOATER.config", 2.2f);
        var (near, far) = (_yard.Build("WALKER.config"), _yard.Build("WALKER.config"));
        near.Activate(new Vector3(2, 0, 3), Quaternion.Identity, false);
        far.Activate(new Vector3(0, 0, 7), Quaternion.Identity, false);
        _yard.Run(0.02f);
        bloater.healthController.Kill(null);
        Assert.Equal((90, 40, 100), (_yard.Player.HP.Health, near.healthController.CurrentHealth, far.healthController.CurrentHealth));

        near.Deactivate();
        far.Deactivate();
        _yard.Player.Transform.Position = new Vector3(0, 1.1f, 2.2f);
        _yard.Run(6);
        var left = _yard.Player.HP.Health;
        Assert.InRange(left, 50, 75);
        _yard.Run(2);
        Assert.Equal(left, _yard.Player.HP.Health);
    }
}
