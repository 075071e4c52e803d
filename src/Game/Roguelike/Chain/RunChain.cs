namespace Korvath;

/// <summary>What comes next in a run: given the last place it answers with the next, where that is, who waits there and how strong they are.</summary>
public sealed partial class RunChain(Func<RoguelikeMissionData> rules)
{
    private const int NoScript = -1;
    private const float LeastMultiplier = 0.01f;
    private const int PlacesAhead = 2;

    private readonly List<RoguelikeLocationPoolData.LocationData> _ahead = [];

    /// <summary>The place of the first run in which the player is.</summary>
    private int _script = NoScript;

    private float _healthStep;
    private float _powerStep;
    private int _lastEasyPlace;

    /// <summary>The next places, drawn ahead so that their scenes can be there in time.</summary>
    public IReadOnlyList<RoguelikeLocationPoolData.LocationData> Ahead => _ahead;

    private RoguelikeMissionData Rules => rules();

    /// <summary>The place after the last one, or the first of a run that begins at this number. Who has seen a run isn't led by the script any more.</summary>
    public RoguelikeMissionLocation Next(RoguelikeMissionLocation? last, bool isResting, bool isTaught, int start)
    {
        var script = Rules.HardcocedMissions;
        var isDrawn = !Rules.onlyHardcodedMissions && (_script + 1 >= script.Count || isTaught && _script <= 0);
        return isDrawn || script.Count == 0 ? Draw(last, isResting, start) : GoOnWithScript(script, last);
    }

    /// <summary>A run goes on in this place, or begins anew where there is none.</summary>
    public void StandAt(RoguelikeMissionLocation? place) => _script = place is not null && IsOfScript(place) ? place.Number : NoScript;

    /// <summary>Brings the steps by which places grow harder to where they are at this number.</summary>
    public void GoOnFrom(int number)
    {
        ResetSteps();
        for (var i = 0; i < number; i++)
            ShrinkSteps();
    }

    public bool IsOfScript(RoguelikeMissionLocation place) =>
        place.Number >= 0 && place.Number < Rules.HardcocedMissions.Count && Rules.HardcocedMissions[place.Number] is var written
        && written.LocationData.location == place.LocationData.location && written.MissionWaves.SequenceEqual(place.MissionWaves);

    /// <summary>The units' health in a place with this number, without its limit.</summary>
    public float HealthAt(int number)
    {
        var (health, step) = (Rules.HealthMultiplier, Rules.DeltaHealth);
        for (var i = 0; i < number; i++)
        {
            health += step;
            step *= Rules.ChangeDeltaHealth;
        }
        return health;
    }

    /// <summary>Puts places from this number on in the place of those that waited.</summary>
    public void DrawAhead(int number, RoguelikeMissionLocation? last)
    {
        _ahead.Clear();
        for (var i = 0; i < PlacesAhead; i++)
            AddAhead(number, last);
    }

    public void ForgetAhead() => _ahead.Clear();

    /// <summary>Puts a place in front of those that wait.</summary>
    public void Replace(RoguelikeLocationPoolData.LocationData place)
    {
        if (_ahead.Count > 0)
            _ahead[0] = place;
    }

    /// <summary>The script itself stays as it is written.</summary>
    private RoguelikeMissionLocation GoOnWithScript(List<RoguelikeMissionLocation> script, RoguelikeMissionLocation? last)
    {
        _script = Math.Clamp(_script + 1, 0, script.Count - 1);
        ResetSteps();
        var next = script[_script];
        if (next.MissionWaves.FirstOrDefault() is { } wave && BossOf(wave) is { } boss)
            _lastBoss = boss;
        DrawAhead(next.Number + 1, next);
        return new RoguelikeMissionLocation(next.Number, next.LocationData, next.MissionWaves, next.DamageMultiplier, next.HealthMultiplier,
            next.Reward, next.RewardRCoin, last is null ? 0 : last.Score + Rules.GetScore(last.Number), last?.Killed ?? 0, next.PowerMultiplier);
    }

    private RoguelikeMissionLocation Draw(RoguelikeMissionLocation? last, bool isResting, int start)
    {
        var isBase = last is not null && !isResting && RoguelikeManager.IsBaseLocation(last.Number + 1);
        var strength = last is null ? FirstStrength(start)
            : Strength.Of(last) is var present && isResting ? present : Grow(present);
        var number = last is null ? start : isBase ? last.Number : last.Number + 1;
        var score = last is null ? 0 : last.Score + (isResting ? 0 : Rules.GetScore(last.Number));
        var waves = DrawWaves(number, last, updateBoss: true, isBase);
        var easy = ChooseEasyWave(waves, number);
        var next = strength.Limited(Rules);
        return new RoguelikeMissionLocation(number, TakePlace(waves, number, last, isBase), waves, next.Damage, next.Health, next.Reward, next.RCoin,
            score, last?.Killed ?? 0, next.Power) { SpawnWeaponNextLocation = last is { SpawnWeaponNextLocation: true }, EasyWave = easy };
    }

    private Strength FirstStrength(int places)
    {
        ResetSteps();
        _lastEasyPlace = 0;
        var strength = new Strength(Rules.DamageMultiplier, Rules.HealthMultiplier, Rules.PowerMultiplier, Rules.Reward, Rules.RewardRCoin);
        for (var i = 0; i < places; i++)
            strength = Grow(strength);
        return strength;
    }

    private void ResetSteps() => (_healthStep, _powerStep) = (Rules.DeltaHealth, Rules.DeltaPower);

    private void ShrinkSteps()
    {
        _healthStep *= Rules.ChangeDeltaHealth;
        _powerStep *= Rules.ChangeDeltaPower;
    }

    private Strength Grow(Strength from)
    {
        var grown = new Strength(from.Damage + Rules.DeltaDamage, from.Health + _healthStep, from.Power + _powerStep,
            from.Reward + Rules.DeltaReward, from.RCoin + Rules.DeltaRewardRCoin);
        ShrinkSteps();
        return grown;
    }

    /// <summary>Where the player rests is always the same; else it is the next of those that wait.</summary>
    private RoguelikeLocationPoolData.LocationData TakePlace(List<RoguelikeModeLocationData> waves, int number, RoguelikeMissionLocation? last, bool isBase)
    {
        if (isBase)
            return Rules.WarpBase.locationPoolData.GetFirstLocation() ?? new();
        if (_ahead is not [var next, ..])
            return new();
        if (next.location is { canLoadScene: false } && !GameplayManager.gameSettings.locationWithoutDLC)
            return waves[0].locationPoolData.GetLocationRandom(last?.LocationData.location, onlyLoadable: true) ?? new();
        _ahead.RemoveAt(0);
        AddAhead(number + 1, last);
        return next;
    }

    private void AddAhead(int number, RoguelikeMissionLocation? last)
    {
        var waves = DrawWaves(number + _ahead.Count, last, updateBoss: false, isBase: false);
        var before = _ahead.LastOrDefault()?.location ?? last?.LocationData.location;
        if (waves.FirstOrDefault()?.locationPoolData.GetLocationRandom(before, onlyLoadable: false) is { } place)
            _ahead.Add(place);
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
