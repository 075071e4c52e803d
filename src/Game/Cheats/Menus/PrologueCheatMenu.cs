namespace Korvath;

/// <summary>Skips films, for whoever has seen the first minutes often enough.</summary>
public class PrologueCheatMenu : AbstractCheatMenu
{
    [Authored] private Button _skipCutscene;

    protected override void OnCreated() => _skipCutscene.Clicked.Add(static () => CinematicCutscenePlayer.Instance.OrNone()?.SkipCutscene());
}
