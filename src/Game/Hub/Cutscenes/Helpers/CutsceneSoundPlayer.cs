namespace Korvath;

/// <summary>Is heard once, everywhere alike, as soon as a film shows its object.</summary>
public class CutsceneSoundPlayer : Component
{
    public SoundReference soundEvent;

    protected override void OnEnabled() => MainSoundManager.Instance.OrNone()?.PlayOneShotUI(soundEvent);
}
