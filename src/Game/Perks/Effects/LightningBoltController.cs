using Engine.Rendering;

namespace Korvath;

/// <summary>A jagged line of light that strikes anew in each frame.</summary>
public class LightningBoltController : Component
{
    private const int MostPoints = 120;

    /// <summary>More than these nobody can tell apart: the oldest give way.</summary>
    private const int MostShown = 40;

    private static readonly List<LightningBoltController> Shown = [];

    public Transform startPointTransform;
    public Transform targetPointTransform;
    [OnSameElement] public LineRenderer lightningLine;

    /// <summary>Metres of the longest piece, and the share of them that the shortest has.</summary>
    public float arcLength = 0.4f;
    public float arcVariation = 0.5f;
    public float inaccuracy = 0.1f;
    public float width = 0.1f;

    public Transform GetStartPointTransform() => startPointTransform;

    public Transform GetTargetPointTransform() => targetPointTransform;

    protected override void OnEnabled()
    {
        Shown.Add(this);
        if (Shown.Count > MostShown)
            Shown[0].GameObject.SetActive(false);
    }

    protected override void OnDisabled() => Shown.Remove(this);

    protected override void OnLateUpdate()
    {
        lightningLine.StartWidth = lightningLine.EndWidth = width;
        DrawBolt(startPointTransform.Position, targetPointTransform.Position);
    }

    private void DrawBolt(Vector3 start, Vector3 target)
    {
        var count = 1;
        Place(0, start);
        for (var at = start; at != target && count < MostPoints; count++)
        {
            var rest = Vector3.Distance(at, target);
            var step = Chance.Range(arcLength * arcVariation, arcLength);
            at = step >= rest || count == MostPoints - 1 ? target : at + Randomize((target - at) / rest, inaccuracy) * step;
            Place(count, at);
        }
        lightningLine.PointCount = count;
    }

    private void Place(int index, Vector3 point)
    {
        if (index >= lightningLine.PointCount)
            lightningLine.PointCount = index + 1;
        lightningLine.SetPoint(index, point);
    }

    private static Vector3 Randomize(Vector3 direction, float deviation) =>
        Vector3.Normalize(direction + new Vector3(Chance.Range(-deviation, deviation), Chance.Range(-deviation, deviation), Chance.Range(-deviation, deviation)));
}
