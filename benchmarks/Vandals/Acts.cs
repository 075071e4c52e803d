using System.Numerics;
using Benchmarks.Costs;
using Benchmarks.Fights;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>The greater things that somebody does at one kind of place, with pranks in between.</summary>
internal abstract class Acts(Evening evening, Pranks pranks, Random chance, Findings findings)
{
    private const float SameScene = 200;
    private const float HeightOfMiddle = 1.1f;

    protected Evening Evening => evening;

    protected Pranks Pranks => pranks;

    protected Random Chance => chance;

    /// <summary>Each as often as it stands there.</summary>
    protected abstract IReadOnlyList<Action> All { get; }

    protected static Vector3 PlayerPosition => FP_Controller.Instance!.Transform.Position;

    public void DoAny()
    {
        Choose(All)();
        evening.Device.LetGo();
        evening.Pass(chance.Next(4));
    }

    protected T Choose<T>(IReadOnlyList<T> among) => among[chance.Next(among.Count)];

    protected void Note(string act) => findings.Note(act);

    protected void Riot()
    {
        for (var prank = chance.Next(2, 16); prank > 0; prank--)
            pranks.PlayOne();
    }

    /// <summary>Runs against whatever stands here and there, jumps and keeps his keys; in the end he tries each way to get off again.</summary>
    protected void JumpAbout()
    {
        Answer(4, static _ => Key.Escape);
        if (!Evening.IsAwake)
            return;
        Note("jumps about");
        Vector3[] stands = [.. PlaceTable.Stands(PlayerPosition - Vector3.UnitY * HeightOfMiddle)];
        var place = Evening.Game!.mission; // a jump may end in the way to the next one, where other walls stand
        for (var times = chance.Next(8, 20); times > 0 && Evening.IsAwake && Evening.Game!.mission == place; times--)
        {
            if (!Homecoming.IsHome) // its map knows no furniture
                Stand(Choose(stands));
            evening.Turn(chance.Next(-90, 90));
            var keys = Choose(Jumps.Gaits);
            Array.ForEach(keys, evening.Device.Press);
            evening.Pass(0.3f);
            evening.PassUntil(static () => FP_Controller.Instance.OrNone()?.CanSlide() != false, seconds: 4);
            evening.Press(Key.Space, pause: 0.1f);
            evening.PassUntil(static () => FP_Controller.Instance.OrNone()?.IsGrounded() != false, seconds: 2);
            evening.Device.LetGo();
        }
        foreach (var way in (Key[])[Key.W, Key.D, Key.S, Key.A])
        {
            evening.Device.Press(way);
            evening.Pass(0.6f);
            evening.Device.Release(way);
        }
    }

    protected void MoveClock()
    {
        evening.MoveClock(chance.Next(8) == 0 ? -chance.Next(1, 30) : Choose([1, 3, 8, 13, 25, 49, 24 * 8]));
        evening.Pass(2);
    }

    protected void SwitchNetwork()
    {
        OutsideServices.Connection = (Services.Web.ConnectionKind)chance.Next(3);
        Note($"has the network {OutsideServices.Connection}");
        evening.Pass(1);
    }

    /// <summary>Signs in with one of two accounts, or out; sometimes he deletes all his progress. He may do so in a fight, too.</summary>
    protected void ChangeAccount()
    {
        if (!Evening.IsAwake)
            return;
        GameGUIManager.Instance!.OpenSettingsWindow();
        if (UIManager.Topmost is not SettingsWindow settings)
            return;
        var isSignedIn = AuthorizationManager.IsAuthorizationOnServer;
        var resets = isSignedIn && chance.Next(3) == 0;
        Note(resets ? "resets his progress" : isSignedIn ? "signs out" : "signs in");
        evening.Pass(1);
        (resets ? settings.resetProgressButton : isSignedIn ? settings.exitAcountButton : settings.saveProgressButton.button).Click();
        evening.Pass(1);
        if (UIManager.Topmost is AuthPanel panel)
            (chance.Next(2) == 0 ? panel.googleButton : panel.facebookButton).Click();
        evening.Pass(1);
        if (UIManager.Topmost is AccountWindow accounts && accounts.GetComponentsBelow<Button>() is { Count: > 0 } buttons)
            Choose(buttons).Click();
        else
            evening.Press(Key.Enter);
        evening.Pass(3);
        for (var answer = 0; answer < 3 && !Evening.IsAwake; answer++)
            evening.Press(chance.Next(2) == 0 ? Key.Enter : Key.Escape, 1);
    }

    /// <summary>He is set down there, if he could walk.</summary>
    protected static void Stand(Vector3 place)
    {
        if (CharacterKeys.AreHeard)
            FP_Controller.Instance!.Transform.Position = place + Vector3.UnitY * HeightOfMiddle;
    }

    protected static List<Component> FindHere<T>() where T : Component => [.. GameObject.FindAll<T>().Where(static thing => Vector3.Distance(thing.Transform.Position, PlayerPosition) < SameScene)];

    /// <summary>To the end of the way on which he is; sometimes something else comes first.</summary>
    protected void Arrive()
    {
        if (chance.Next(6) == 0)
            return;
        evening.PassUntil(static () => LocationLoadManager.Instance.OrNone()?.IsBusy != true && !AbstractCutsceneController.isCutsceneNow, seconds: 40);
        evening.Pass(1);
    }

    protected void Answer(int times, Func<AbstractDialog, Key> choose)
    {
        for (var answer = 0; answer < times && UIManager.Topmost is { } window; answer++)
            evening.Press(window is SelectionBonusWindow ? Choose([Key.Digit1, Key.Digit2, Key.Digit3]) : choose(window), 0.8f);
    }
}
