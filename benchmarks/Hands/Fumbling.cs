using Korvath;

namespace Benchmarks.Hands;

/// <summary>Keys that somebody presses and lets go in any order, some of them held to the end. Afterwards he must stand there as the held ones say.</summary>
internal sealed class Fumbling(Ground ground, Repertoire repertoire, bool isByPad)
{
    /// <summary>Seconds.</summary>
    private const float LongestPause = 0.35f;
    private const float LongestSilence = 1.2f;
    private const float LongestReload = 9;
    private const float Settling = 1.5f;

    private const int FewestActs = 3;
    private const int MostActs = 8;

    private readonly Stance _stance = new(isByPad);
    private readonly List<string> _story = [];

    public IEnumerable<Fault> Play(int acts)
    {
        for (var seed = 1; acts > 0; seed++)
        {
            var chance = new Random(seed * ground.Rate);
            var count = chance.Next(FewestActs, MostActs + 1);
            acts -= count;
            foreach (var fault in Play(chance, count))
                yield return new(fault, string.Join(", ", _story));
        }
    }

    private List<string> Play(Random chance, int count)
    {
        var hands = repertoire.Hands;
        var weapon = Ground.Weapons[chance.Next(Ground.Weapons.Count)];
        ground.Rest(weapon);
        _stance.Begin();
        _story.Clear();
        _story.Add($"{weapon} at {ground.Rate} frames a second");
        for (; count > 0; count--)
        {
            var (control, grip) = hands[chance.Next(hands.Count)];
            var isPressed = _stance.Change(control);
            (isPressed ? grip.Press : grip.Release)(ground.Device);
            var pause = chance.NextSingle() * LongestPause;
            _story.Add($"{(isPressed ? "" : "lets go of ")}{grip.Name} for {pause:0.00} s");
            for (var end = pause * ground.Rate; end > 0; end--)
                Step();
        }
        Settle();
        var faults = _stance.FindFaults();
        if (_stance.Fires && !Ground.Weapon.weaponData.isMeleeWeapon && ground.RunUntil(static () => Ground.IsFiring || Ground.Weapon.isReloading, LongestSilence) is null)
            faults.Add("his gun is silent");
        foreach (var (_, grip) in hands)
            grip.Release(ground.Device);
        _stance.LetGo();
        Settle();
        faults.AddRange(_stance.FindFaults().Select(static fault => $"{fault} with empty hands"));
        return faults;
    }

    private void Settle()
    {
        for (var end = Settling * ground.Rate; end > 0; end--)
            Step();
        ground.RunUntil(static () => !Ground.Weapon.isReloading, LongestReload);
        ground.Run(ground.Frames(0.2f));
    }

    private void Step()
    {
        ground.Frame();
        _stance.Watch();
    }
}

/// <param name="Story">What he had done.</param>
internal sealed record Fault(string What, string Story);
