namespace Korvath;

/// <summary>The sound of the button beside it.</summary>
public class ButtonSound : Component
{
    [SoundKey] public string soundKey = "";

    protected override void OnStarted()
    {
        if (GetComponent<Button>() is { } button)
            button.Clicked.Add(Play);
        else
            GetComponent<FP_Button>()?.onSoundPlay.Add(Play);
    }

    private void Play() => MainSoundManager.Instance.OrNone()?.PlayUISound(soundKey);
}
