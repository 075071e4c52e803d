namespace Korvath;

// Which place comes next and how hard it is.
public partial class RoguelikeManager
{
    private const int NoScript = -1;
    private const float LeastMultiplier = 0.01f;
    private const int PlacesAhead = 2;

    /// <summary>The place of the first run in which the player is.</summary>
    private static int hardcocedMissionsNumder = NoScript;

    /// <summary>The next places, drawn ahead so that their scenes can be there in time.</summary>
    private static readonly List<RoguelikeLocationPoolData.LocationData> poolLocations = [];

    private static float changeDeltaHealth;
    private static float changeDeltaPower;
    private static int lastEasilyWave;

    private static RoguelikeMissionData Rules => RoguelikeMissionData;

    private static bool IsResting => Game?.mission.OrNone() is RoguelikeBaseMission;

    /// <summary>Every third fight is one with a boss, and a place to rest follows it.</summary>
    public static bool IsBossLocation(int number) => number + 1 > 2 && (number + 1) % 3 == 0;

    public static bool IsBaseLocation(int number) => number > 2 && number % 3 == 0;

    /// <summary>The units' health in a place with this number, without its limit.</summary>
    public static float GetHealthMultiplier(int locationNumber)
    {
        var (health, step) = (Rules.HealthMultiplier, Rules.DeltaHealth);
        for (var i = 0; i < locationNumber; i++)
        {
            health += step;
            step *= Rules.ChangeDeltaHealth;
        }
        return health;
    }

    /// <summary>The places that a tester may choose for this number.</summary>
    public static List<RoguelikeLocationPoolData.LocationData> GetLocations(int locationNumber) =>
        [.. GenerateMissionWaves(locationNumber, updateBoss: false, isBase: false).SelectMany(static wave => wave.locationPoolData.Locations).Distinct()];

    /// <summary>Puts a place in front of those that wait.</summary>
    public static void ReplacePoolLocation(RoguelikeLocationPoolData.LocationData place)
    {
        if (poolLocations.Count > 0)
            poolLocations[0] = place;
    }

    /// <summary>The place after the present one, or the first of a run that begins at this number.</summary>
    private static RoguelikeMissionLocation GenerateMissionLocation(int startLocationNumber)
    {
        var script = Rules.HardcocedMissions;
        var isDrawn = !Rules.onlyHardcodedMissions
            && (hardcocedMissionsNumder + 1 >= script.Count || TutorialManager.IsRoguelikeTutorialCompleted && hardcocedMissionsNumder <= 0);
        return isDrawn || script.Count == 0 ? Draw(startLocationNumber) : GoOnWithScript(script);
    }

    /// <summary>The script itself stays as it is written.</summary>
    private static RoguelikeMissionLocation GoOnWithScript(List<RoguelikeMissionLocation> script)
    {
        hardcocedMissionsNumder = Math.Clamp(hardcocedMissionsNumder + 1, 0, script.Count - 1);
        ResetDelta();
        var next = script[hardcocedMissionsNumder];
        if (next.MissionWaves.FirstOrDefault()?.basicScenario.bossZombies.FirstOrDefault() is { } boss)
            lastBossGenerated = boss;
        var score = Mission is { } last ? last.Score + Rules.GetScore(last.Number) : 0;
        return new RoguelikeMissionLocation(next.Number, next.LocationData, next.MissionWaves, next.DamageMultiplier, next.HealthMultiplier,
            next.Reward, next.RewardRCoin, score, Mission?.Killed ?? 0, next.PowerMultiplier);
    }

    private static bool IsOfScript(RoguelikeMissionLocation place) =>
        place.Number >= 0 && place.Number < Rules.HardcocedMissions.Count && Rules.HardcocedMissions[place.Number] is var written
        && written.LocationData.location == place.LocationData.location && written.MissionWaves.SequenceEqual(place.MissionWaves);

    private static RoguelikeMissionLocation Draw(int startLocationNumber)
    {
        var last = Mission;
        var isBase = last is not null && !IsResting && IsBaseLocation(last.Number + 1);
        last?.ResetEasilyWave();
        var strength = last is null ? FirstStrength(startLocationNumber)
            : Strength.Of(last) is var present && IsResting ? present : Grow(present);
        var number = last is null ? startLocationNumber : isBase ? last.Number : last.Number + 1;
        var score = last is null ? 0 : last.Score + (IsResting ? 0 : Rules.GetScore(last.Number));
        var waves = GenerateMissionWaves(number, updateBoss: true, isBase);
        ChooseEasyWave(waves, number);
        var next = strength.Limited(Rules);
        return new RoguelikeMissionLocation(number, TakePlace(waves, number, isBase), waves, next.Damage, next.Health, next.Reward, next.RCoin,
            score, last?.Killed ?? 0, next.Power) { SpawnWeaponNextLocation = SpawnWeaponNextLocation };
    }

    private static Strength FirstStrength(int places)
    {
        ResetDelta();
        lastEasilyWave = 0;
        var strength = new Strength(Rules.DamageMultiplier, Rules.HealthMultiplier, Rules.PowerMultiplier, Rules.Reward, Rules.RewardRCoin);
        for (var i = 0; i < places; i++)
            strength = Grow(strength);
        return strength;
    }

    private static void ResetDelta() => (changeDeltaHealth, changeDeltaPower) = (Rules.DeltaHealth, Rules.DeltaPower);

    /// <summary>The steps of a run that goes on follow from its number.</summary>
    private static void UpdateDelta()
    {
        ResetDelta();
        for (var i = 0; i < Mission!.Number; i++)
            ShrinkDelta();
    }

    private static void ShrinkDelta()
    {
        changeDeltaHealth *= Rules.ChangeDeltaHealth;
        changeDeltaPower *= Rules.ChangeDeltaPower;
    }

    private static Strength Grow(Strength from)
    {
        var grown = new Strength(from.Damage + Rules.DeltaDamage, from.Health + changeDeltaHealth, from.Power + changeDeltaPower,
            from.Reward + Rules.DeltaReward, from.RCoin + Rules.DeltaRewardRCoin);
        ShrinkDelta();
        return grown;
    }

    /// <summary>One of the waves before the last lets the player breathe.</summary>
    private static void ChooseEasyWave(List<RoguelikeModeLocationData> waves, int number)
    {
        if (waves.Count < 2 || number < Rules.startEasilyWave || number < lastEasilyWave + Rules.cooldownEasilyWave)
            return;
        lastEasilyWave = number;
        waves[Chance.Range(0, waves.Count - 1)].isEasilyWave = true;
    }

    /// <summary>Where the player rests is always the same; else it is the next of those that wait.</summary>
    private static RoguelikeLocationPoolData.LocationData TakePlace(List<RoguelikeModeLocationData> waves, int number, bool isBase)
    {
        if (isBase)
            return Rules.WarpBase.locationPoolData.GetFirstLocation() ?? new();
        if (poolLocations is not [var next, ..])
            return new();
        if (!GameplayManager.gameSettings.locationWithoutDLC && next.location is { canLoadScene: false })
            return waves[0].locationPoolData.GetLocationRandom(Mission?.LocationData.location, onlyLoadable: true) ?? new();
        poolLocations.RemoveAt(0);
        AddInPoolLocation(number + 1);
        return next;
    }

    private static void GeneratePoolLocations()
    {
        poolLocations.Clear();
        for (var i = 0; i < PlacesAhead; i++)
            AddInPoolLocation(0);
    }

    private static void AddInPoolLocation(int number)
    {
        var waves = GenerateMissionWaves(number + poolLocations.Count, updateBoss: false, isBase: false);
        var last = poolLocations.LastOrDefault()?.location ?? Mission?.LocationData.location;
        if (waves.FirstOrDefault()?.locationPoolData.GetLocationRandom(last, onlyLoadable: false) is { } place)
            poolLocations.Add(place);
    }

    /// <summary>How strong the units of a place are and what it pays.</summary>
    private readonly record struct Strength(float Damage, float Health, float Power, int Reward, int RCoin)
    {
        public static Strength Of(RoguelikeMissionLocation place) =>
            new(place.DamageMultiplier, place.HealthMultiplier, place.PowerMultiplier, place.Reward, place.RewardRCoin);

        public Strength Limited(RoguelikeMissionData rules) => new(
            Math.Clamp(Damage, LeastMultiplier, rules.MaxDamageMultiplier), Math.Clamp(Health, LeastMultiplier, rules.MaxHealthMultiplier),
            Math.Clamp(Power, LeastMultiplier, rules.MaxPowerMultiplier), Math.Clamp(Reward, 0, rules.MaxReward), Math.Clamp(RCoin, 0, rules.MaxRewardRCoin));
    }
}
