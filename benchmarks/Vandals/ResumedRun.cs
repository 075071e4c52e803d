using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>Who ends the program in a run goes on at the place at which he had arrived, with what he had there or has bought since.</summary>
internal sealed class ResumedRun
{
    /// <summary>The places of a stored run lie there, and its things.</summary>
    private static readonly string[] Keys = ["RoguelikeMission", "RoguelikeItems"];

    private readonly Evening _evening;
    private readonly WayHome _wayHome;
    private readonly FightActs _fights;
    private readonly Random _chance;
    private readonly Findings _findings;
    private string _stored = "";
    private string _left = "";

    public ResumedRun(Evening evening, WayHome wayHome, FightActs fights, Random chance, Findings findings)
    {
        (_evening, _wayHome, _fights, _chance, _findings) = (evening, wayHome, fights, chance, findings);
        evening.Passed += Watch;
    }

    /// <summary>From the hub.</summary>
    public void Check()
    {
        RoguelikeManager.ResetProgress();
        if (!Enter())
            return;
        _fights.RunOn();
        if (!RoguelikeManager.IsRoguelikeNow || PlayerHealthController.Instance.OrNone()?.isDead != false)
            return;
        var hasTime = _chance.Next(2) == 0;
        var won = hasTime && RoguelikeManager.IsPlaceWon ? Describe() : null; // is stored as the program ends
        if (hasTime)
            _evening.Restart();
        else
            _evening.Kill();
        var left = won ?? _left;
        if (!RoguelikeManager.ContinueGame)
            _findings.Tell("a stored run is gone", left);
        if (!_wayHome.Go())
            _findings.Tell("stuck after a run's break", Standing.Describe());
        else if (RoguelikeManager.ContinueGame && Enter() && Describe() is var found && found != left)
            _findings.Tell("a run goes on with other things", $"{left}\n   {found}");
    }

    private bool Enter()
    {
        RoguelikeManager.StartMode(0);
        return _evening.PassUntil(static () => Evening.IsAwake, seconds: 30) && RoguelikeManager.IsRoguelikeNow;
    }

    /// <summary>Notes what he has whenever the run is stored.</summary>
    private void Watch()
    {
        if (!RoguelikeManager.IsRoguelikeNow || string.Concat(Keys.Select(static key => Preferences.GetText(key))) is var stored && stored == _stored)
            return;
        (_stored, _left) = (stored, Describe());
    }

    private static string Describe()
    {
        var things = RoguelikeManager.Items.Data.Select(static item =>
            item is Weapon weapon ? $"{weapon.ID} of level {weapon.Level} in look {weapon.Skin} with perks {string.Join(' ', weapon.Ability.GetListID())}" : $"{item.Count} of {item.ID}");
        return $"place {RoguelikeManager.Mission?.Number}: {string.Join(", ", things.Order())}; perks {string.Concat(RoguelikeManager.Abilities.ToJson().Where(static letter => !char.IsWhiteSpace(letter)))}";
    }
}
