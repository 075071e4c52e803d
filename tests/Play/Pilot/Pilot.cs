using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Plays as a player does: he knows what he sees on the screen, and holds a device.</summary>
public sealed class Pilot
{
    private const float Arm = 1.2f;
    private const float Body = 0.35f;
    private const float Lunge = 1.8f;
    private const float Retreat = 6;
    private const float Round = 8;
    private const float Worn = 60;
    private const float Resolve = 0.7f;

    /// <summary>Whoever stands on his goal looks round for what there is to do, not at his feet.</summary>
    private const float Underfoot = 0.25f;

    /// <summary>Degrees by which he may miss a box.</summary>
    private const float BoxWidth = 2;

    private readonly PilotSkill _skill;
    private readonly PilotEyes _eyes;
    private readonly PilotHands _hands;
    private readonly PilotBar _bar;
    private readonly PilotWay _way;
    private readonly PilotAnswers _answers;
    private Vector3 _place;
    private double _placeUntil;

    public Pilot(InputSource keysAndMouse, PilotSkill skill, int seed = 1) : this(new HeldDevice(keysAndMouse, seed), skill, seed)
    {
    }

    public Pilot(HeldDevice device, PilotSkill skill, int seed)
    {
        var chance = new Random(seed);
        _skill = skill;
        _eyes = new PilotEyes(skill);
        _hands = new PilotHands(device, skill, chance);
        _bar = new PilotBar(skill, _hands);
        _way = new PilotWay(chance);
        _answers = new PilotAnswers(skill, _hands, _way, chance);
    }

    /// <summary>Where he goes while nobody hunts him.</summary>
    public Vector3? Goal { get; set; }

    /// <summary>What he breaks on his way while nobody hunts him.</summary>
    public Vector3? Target { get; set; }

    /// <summary>He only watches them come.</summary>
    public bool IsResigned { get; set; }

    /// <summary>He uses the time between waves to nail planks. They stop him too, so he does it only where he needn't go home soon.</summary>
    public bool BoardsUpDoors { get; set; }

    /// <summary>He has learnt what to do against each kind of attack.</summary>
    public bool KnowsAnswers { get; set; }

    /// <summary>He only sprints in a circle around this place, and never fires.</summary>
    public Vector3? Circle { get; set; }

    /// <summary>The enemies on his screen.</summary>
    public IEnumerable<Unit> InView => _eyes.Enemies.Where(static enemy => enemy.IsVisible).Select(static enemy => enemy.Unit);

    public bool SeesEnemy => _eyes.SeesAny;

    /// <summary>He would rather go home: he is hurt and has nothing left to heal with.</summary>
    public bool IsWorn => PlayerDataManager.Data.Health < Worn && !PilotBar.HasMedkit;

    private static Vector3 Place => FP_Controller.Instance!.Transform.Position;

    /// <summary>Once a frame.</summary>
    public void Act()
    {
        _hands.EndTap();
        _eyes.Look();
        var enemy = (KnowsAnswers ? _answers.FindBomber(_eyes.Enemies) : null) ?? _eyes.Nearest(Place);
        if (!CharacterKeys.AreHeard || IsResigned)
            _hands.LetGo();
        if (!CharacterKeys.AreHeard)
            return;
        if (IsResigned)
        {
            if (enemy is not null)
                _hands.LookAt(enemy.Place);
            return;
        }
        if (Circle is { } middle)
        {
            Sprint(middle);
            return;
        }
        _bar.Think(enemy is null ? float.PositiveInfinity : Vector3.Distance(Place, enemy.Place));
        _hands.Hold(Key.F, false);
        if (enemy is null)
            _answers.LetGo();
        if (enemy is not null)
            Fight(enemy);
        else if (BoardsUpDoors && Goal is null && GameplayManager.Instance?.mission is WaveMission { isWaveActive: false } && PilotEyes.FindDoorway(Place) is { } doorway)
            BoardUp(doorway);
        else
            Wander();
    }

    private void Sprint(Vector3 middle)
    {
        var outwards = Vector3.Normalize((Place - middle + Vector3.UnitX * 0.01f) with { Y = 0 });
        var step = _way.Towards(Place, PilotWay.FindGround(middle + Vector3.Transform(outwards, Turn.About(Vector3.UnitY, 50)) * Round));
        _hands.LookAt(Place + step * 10 + Vector3.UnitY * 0.6f);
        _hands.Walk(step);
        _hands.Hold(Key.LeftShift, true);
    }

    /// <summary>He turns once in six seconds.</summary>
    private static Vector3 FindAround() => Place + Vector3.Transform(Vector3.UnitZ, Turn.About(Vector3.UnitY, (float)Time.Now * 60 % 360)) * 10 + Vector3.UnitY * 0.7f;

    /// <summary>Takes his hands off the keys.</summary>
    public void Rest()
    {
        _hands.LetGo();
        _answers.LetGo();
    }

    private void Fight(Sighting enemy)
    {
        var distance = Vector3.Distance(Place, enemy.Place);
        var pain = enemy.IsVisible && distance < 3 ? null : PilotEyes.FindPain();
        var miss = _hands.LookAt(pain ?? (!enemy.IsVisible ? enemy.Place : KnowsAnswers ? PilotAnswers.FindOpening(enemy.Unit) : Sighting.ChestOf(enemy.Unit)));
        _hands.Hold(Key.LeftShift, false);
        var width = MathF.Atan2(Body, distance) * Turn.ToDegrees + _skill.AimError / 2;
        _hands.Hold(Key.MouseLeft, pain is null && enemy.IsVisible && miss < width);
        if (KnowsAnswers && _answers.Think(Place, _eyes.Enemies) is { } answer)
        {
            _hands.Walk(answer);
            return;
        }
        if (PilotBar.HasBlade && PlayerDataManager.Data.Health > Worn / 2)
        {
            _hands.Walk(distance > Lunge ? _way.Towards(Place, enemy.Place) : Vector3.Zero);
            return;
        }
        if (distance > (KnowsAnswers ? _answers.Room(enemy.Unit) : _skill.Distance))
        {
            _hands.Walk(enemy.IsVisible && PilotBar.Reaches(distance) ? Vector3.Zero : _way.Towards(Place, enemy.Place));
            return;
        }
        if (Time.Now > _placeUntil)
        {
            _placeUntil = Time.Now + Resolve;
            _place = _way.Escape(Place, _eyes.Enemies, Retreat);
        }
        _hands.Walk(_way.Towards(Place, _place));
    }

    /// <summary>Stands before the doorway and nails as long as nobody comes.</summary>
    private void BoardUp(PlankPlace doorway)
    {
        var (middle, front) = (doorway.Transform.Position, doorway.Transform.Position + doorway.Transform.Forward * Arm);
        var isThere = Vector3.Distance(Place with { Y = 0 }, front with { Y = 0 }) < Body;
        var step = isThere ? Vector3.Zero : _way.Towards(Place, PilotWay.FindGround(front));
        _hands.Hold(Key.MouseLeft, false);
        _hands.LookAt(isThere ? middle + Vector3.UnitY : Place + step * 10 + Vector3.UnitY * 0.7f);
        _hands.Walk(step);
        _hands.Hold(Key.LeftShift, !isThere);
        _hands.Hold(Key.F, isThere);
    }

    /// <summary>Goes where he wants to go, or looks for them; his eyes sweep from side to side.</summary>
    private void Wander()
    {
        if (Target is { } box)
        {
            _hands.Hold(Key.MouseLeft, _hands.LookAt(box) < BoxWidth);
            _hands.Walk(_way.Towards(Place, Goal ?? Place));
            _hands.Hold(Key.LeftShift, false);
            return;
        }
        _hands.Hold(Key.MouseLeft, false);
        if (Goal is null && (Time.Now > _placeUntil || Vector3.Distance(Place, _place) < 2))
        {
            _placeUntil = Time.Now + 5;
            _place = Homecoming.IsHome ? Place : _way.Stroll(Place); // nobody waits for him there
        }
        var step = _way.Towards(Place, Goal ?? _place);
        var sweep = Goal is null ? MathF.Sin((float)Time.Now * 2.2f) : 0;
        if (PilotEyes.FindPain() is { } pain)
            _hands.LookAt(pain);
        else if (PilotEyes.FindLoot() is { } loot)
            _hands.LookAt(loot);
        else if (step != Vector3.Zero)
            _hands.LookAt(Place + Vector3.Transform(step, Quaternion.CreateFromAxisAngle(Vector3.UnitY, sweep)) * 10 + Vector3.UnitY * 0.7f);
        else if (Goal is { } reached)
            _hands.LookAt(((reached - Place) with { Y = 0 }).Length() > Underfoot ? reached : FindAround());
        _hands.Walk(step);
        _hands.Hold(Key.LeftShift, Goal is not null);
    }
}
