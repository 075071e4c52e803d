namespace Korvath;

/// <summary>A light rises from a fallen boss, flies to the ground and bursts there into what he leaves.</summary>
internal static class BossLootFlight
{
    private const float GatherTime = 1;
    private const float ArcHeight = 3;
    private const float Speed = 2;
    private const float EffectTime = 5;
    private const float Radius = 2;
    private const float Pause = 0.1f;
    private const int FewestPerks = 1;
    private const int MostPerks = 3;

    /// <summary>The body may be gone before the light has left it.</summary>
    public static IEnumerator<Wait> Run(RoguelikeBossLootData data, Transform body, Vector3 place)
    {
        List<RoguelikeAbstractLootData> gifts = [.. data.lootList.SelectMany(static kind => Enumerable.Repeat(kind, kind.Count))];
        if (gifts.Count == 0)
            yield break;
        yield return Wait.Seconds(GatherTime);
        Show(data.startFxPrefab, body.OrNone()?.Position ?? place);
        yield return Wait.Seconds(GatherTime);
        if (body.Exists() && data.fireflyFxPrefab.Exists())
        {
            var light = data.fireflyFxPrefab.Copy();
            light.Transform.Position = body.Position;
            yield return RoguelikeManager.Instance!.StartRoutine(AppUtilities.IEParabolicFlight(light.Transform, body.Position, place, ArcHeight, Speed));
            Component.Destroy(light);
        }
        Show(data.spawnFxPrefab, place);
        yield return Wait.Frame;
        for (var i = 0; i < gifts.Count; i++)
        {
            var spot = gifts.Count == 1 ? place : place + Around(i, gifts.Count);
            if (gifts.Count > 1)
                Show(data.spawnFxPrefab, spot);
            Place(gifts[i], spot);
            yield return Wait.Seconds(Pause);
        }
    }

    /// <summary>Weapons of a boss have at least one perk.</summary>
    private static void Place(RoguelikeAbstractLootData gift, Vector3 spot)
    {
        var thing = gift.Spawn(spot);
        if (thing is WeaponRoguelikeLootObject weapon)
            weapon.Init(gift, null, [], FewestPerks, MostPerks, []);
        else
            thing?.Init(gift, null);
    }

    /// <summary>The places of several things on a circle.</summary>
    public static Vector3 Around(int index, int count)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau / count * index);
        return new Vector3(cos, 0, sin) * Radius;
    }

    private static void Show(GameObject? effect, Vector3 place)
    {
        if (!effect.Exists())
            return;
        var shown = effect.Copy();
        shown.Transform.Position = place;
        Component.Destroy(shown, EffectTime);
    }
}
