namespace Korvath;

/// <summary>Shows levers only while they work. A run or a daily level decides for itself.</summary>
public class SecretLeverViewController : Component
{
    public List<GameObject> objectsList = [];

    [Authored] private float _maxTime = 0.5f;

    private Pace _checks;

    public void CheckState()
    {
        if (RoguelikeManager.IsRoguelikeNow || GameplayManager.Instance.OrNone()?.mission.OrNone() is DailyMission)
            return;
        foreach (var item in objectsList)
            item.OrNone()?.SetActive(TutorialManager.IsSecretsEnabled);
    }

    protected override void OnStarted() => CheckState();

    protected override void OnUpdate()
    {
        if (_checks.IsDue(_maxTime))
            CheckState();
    }
}
