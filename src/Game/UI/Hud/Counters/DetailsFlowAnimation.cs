namespace Korvath;

/// <summary>Gears fly in a curve from the HUD to a part that was bought.</summary>
public class DetailsFlowAnimation : Component
{
    /// <summary>The hidden pattern of a flying icon.</summary>
    public GameObject donor;

    public GameObject bezierPoint1;
    public GameObject bezierPoint2;

    /// <summary>Seconds over which the icons start.</summary>
    public float animationTime = 1.5f;

    /// <summary>Seconds that one icon flies, and how much longer it may take.</summary>
    public float flyTime = 1;

    public float animationTimeRandomize = 0.1f;
    public EasingType easingType = EasingType.linear;
    public float bezierPointRandomizeX = 0.15f;
    public float bezierPointRandomizeY = 0.15f;

    private readonly List<GameObject> _objectsList = [];

    public void Animate(GameObject fromObj, GameObject toObject, int count) => StartRoutine(Launch(fromObj, toObject, count));

    protected override void OnStarted() => donor.SetActive(false);

    protected override void OnDisabled()
    {
        while (_objectsList.Count > 0)
            Remove(_objectsList[^1]);
    }

    private IEnumerator<Wait> Launch(GameObject fromObj, GameObject toObject, int count)
    {
        for (var i = 0; i < count && fromObj.Exists() && toObject.Exists(); i++)
        {
            Vector3[] path = [fromObj.Transform.Position, Jittered(bezierPoint1), Jittered(bezierPoint2), toObject.Transform.Position];
            StartRoutine(Fly(path, flyTime + Chance.Range(0, animationTimeRandomize)));
            yield return Wait.Seconds(animationTime / count);
        }
        yield return Wait.Seconds(flyTime);
    }

    private IEnumerator<Wait> Fly(Vector3[] path, float time)
    {
        var icon = donor.Copy(path[0], donor.Transform.Rotation, donor.Transform.Parent);
        icon.SetActive(true);
        _objectsList.Add(icon);
        Tween.Path(icon, path, time).Ease(easingType);
        yield return Wait.Seconds(time);
        Remove(icon);
    }

    private Vector3 Jittered(GameObject point) => point.Transform.Position
        + new Vector3(Chance.Range(-bezierPointRandomizeX, bezierPointRandomizeX), Chance.Range(-bezierPointRandomizeY, bezierPointRandomizeY), 0);

    private void Remove(GameObject icon)
    {
        Tween.CancelAll(icon);
        _objectsList.Remove(icon);
        Destroy(icon);
    }
}
