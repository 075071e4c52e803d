namespace Korvath;

/// <summary>Shows something a while later, such as one reward after the other.</summary>
public class ActivateObjectWithDelay : Component
{
    public GameObject targetObject;
    public bool fromState;
    public bool toState = true;
    public float delay;
    public bool startAutomatically;

    private Routine? _cor;

    public void SetDelayAndStart(float seconds)
    {
        delay = seconds;
        Start();
    }

    protected override void OnCreated() => targetObject.SetActive(fromState);

    protected override void OnEnabled()
    {
        if (startAutomatically)
            Start();
    }

    protected override void OnDisabled() => Stop();

    private void Start()
    {
        Stop();
        _cor = StartRoutine(Activate());
    }

    private void Stop()
    {
        StopRoutine(_cor);
        Tween.CancelAll(GameObject);
    }

    private IEnumerator<Wait> Activate()
    {
        yield return Wait.Seconds(delay);
        targetObject.SetActive(toState);
    }
}
