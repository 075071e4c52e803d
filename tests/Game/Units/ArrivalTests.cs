using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

/// <summary>Who comes without a wave.</summary>
public sealed class ArrivalTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Who_is_called_in_one_frame_comes_one_after_the_other_even_if_one_fails()
    {
        var entry = Resources.Asset<UniUnit.UnitType>("TRIAL_CHILD.entry")!;
        var broken = new UniUnit.UnitType();
        var calls = new[] { entry.QueueSpawnNewUnit(Vector3.Zero, Quaternion.Identity, false), broken.QueueSpawnNewUnit(Vector3.Zero, Quaternion.Identity, false), entry.QueueSpawnNewUnit(Vector3.Zero, Quaternion.Identity, true) };
        Assert.Single(Unit.all);
        _yard.Run(0.15f);
        Assert.Single(Unit.all);
        _yard.Run(0.25f);
        Assert.Equal((true, true, true), (calls[0].IsCompletedSuccessfully, calls[1].Exception is not null, calls[2].IsCompletedSuccessfully));
        Assert.Equal("True False", string.Join(' ', Unit.all.Select(unit => unit.unitState.awakened)));
    }

    [Fact]
    public void Who_grows_is_seen_small_from_the_first_picture_on()
    {
        Resources.Asset<UniUnit.UnitType>("TRIAL_CHILD.entry")!.QueueSpawnNewUnit(Vector3.Zero, Quaternion.Identity, false);
        var sizes = new List<float>();
        for (var frame = 0; frame < 60 && sizes.Count < 5; frame++)
        {
            _yard.Run(1 / 60f);
            if (Unit.all.Find(static unit => unit is { Initialized: true, scriptRoot.IsActive: true }) is { } unit)
                sizes.Add(unit.skinController.skin!.Transform.LocalScale.X);
        }
        Assert.NotEmpty(sizes);
        Assert.Equal(0.1f, sizes.Max(), 0.001f);
    }

    [Fact]
    public void A_spawner_shows_what_waits_up_to_its_limit_and_rests_without_anything()
    {
        var idle = new GameObject("idle").Copy();
        idle.AddComponent<EnemySpawner>();
        var place = new GameObject("spawner").Copy();
        place.Transform.Position = new Vector3(10, 3, 10);
        place.AddComponent<BoxCollider>().IsVolume = true;
        var things = Enumerable.Range(0, 4).Select(_ => new GameObject("thing").Copy()).ToArray();
        foreach (var thing in things)
            thing.SetActive(false);
        var spawner = place.AddComponent<EnemySpawner>();
        (spawner.enemyObjects, spawner.maxObject, spawner.timeSpawn) = (things, 2, 0.5f);
        _yard.Run(12);
        Assert.Equal(2, things.Count(thing => thing.IsActive));
        Assert.All(things.Where(thing => thing.IsActive), thing => Assert.InRange(thing.Transform.Position.Y, -0.01f, 0.01f));
    }
}
