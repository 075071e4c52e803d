namespace Korvath;

/// <summary>The corner of the hub that hides a room. It only tells that there is something to be found.</summary>
public class SecretZoneTrigger : AbstractZoneTrigger
{
    public static SecretZoneTrigger? Instance => SceneInstance<SecretZoneTrigger>.Get();

    public override bool BlocksPlayButton => false;

    protected override void OnStartCustomAction() { }

    protected override async void OnTriggerEnterCustomAction()
    {
        if (await Introduce(SecretTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_SECRET))
            _tutorialManager?.StartTutorial<SecretTutorial>();
    }

    protected override bool IsShoping() => false;

    protected override string GetTutorialZoneKey() => "Secrets";
}
