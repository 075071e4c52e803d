namespace Korvath;

/// <summary>Wakes the gift machine while a spin is free, once the player knows it.</summary>
public class LuckyWheelFXViewController : Component
{
    private const float Pace = 0.5f;

    public Animator animator;
    public List<GameObject> fxObjects = [];
    [Optional] public TutorialObjectDisabler tutorialObjectDisabler;

    /// <summary>What is there only while it sleeps.</summary>
    public List<GameObject> sleepObjects = [];

    private float _wait;
    private bool? _prevShow;

    protected override void OnUpdate()
    {
        if ((_wait -= Time.RealDelta) > 0)
            return;
        _wait = Pace;
        var isShown = LuckyWheelOffer.IsAnySpinLeft
            && tutorialObjectDisabler.OrNone()?.currentState != false
            && LuckyWheelTutorialZone.Instance.OrNone()?.IsZoneTriggered() == true;
        if (isShown == _prevShow)
            return;
        _prevShow = isShown;
        animator.SetBool("Show", isShown);
        foreach (var item in fxObjects)
            item.SetActive(isShown);
        foreach (var item in sleepObjects)
            item.SetActive(!isShown);
    }
}
