namespace Korvath;

/// <summary>Shows something; for a while it may be busy with that.</summary>
public class ObjectVisibilityAction : AbstractAction
{
    public GameObject obj;
    public bool hasActionTime;
    public float actionTime = 1;

    private float _time;

    public override void DoAction()
    {
        obj.SetActive(true);
        if (hasActionTime)
            _time = actionTime;
    }

    public override void StopAction() => obj.SetActive(false);

    public override bool CanDoAction() => _time <= 0;

    protected override void OnUpdate() => _time -= Time.Delta;

    protected override void OnDisabled() => _time = 0;
}
