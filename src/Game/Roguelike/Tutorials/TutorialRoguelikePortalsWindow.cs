namespace Korvath;

/// <summary>Spare: the rings are explained by their films, in <see cref="RoguelikeTutorial_Portals"/>. One text about the rings of a run.</summary>
public class TutorialRoguelikePortalsWindow : AbstractDialog
{
    public Text messageText;

    public void Init(string text) => messageText.Content = text;

    public override void ShowSample() => Init(MultiLanguages.ROGUELIKE_TUTORIAL_PORTALS_2);
}
