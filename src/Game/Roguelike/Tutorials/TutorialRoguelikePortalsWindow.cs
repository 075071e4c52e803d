namespace Korvath;

/// <summary>One text about the rings of a run.</summary>
public class TutorialRoguelikePortalsWindow : AbstractDialog
{
    public Text messageText;

    public void Init(string text) => messageText.Content = text;

    public override void ShowSample() => Init(MultiLanguages.ROGUELIKE_TUTORIAL_PORTALS_2);
}
