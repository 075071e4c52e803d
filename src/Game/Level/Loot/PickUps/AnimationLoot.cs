namespace Korvath;

/// <summary>Lets a thing turn and bob. It sits on the shape alone: a collider that never rests is sought anew in each step.</summary>
public class AnimationLoot : Component
{
    public float speedRotation = 50;
    public float speedMove = 0.5f;

    /// <summary>From its lowest to its highest place.</summary>
    public float yLength = 1;

    private float startY;

    protected override void OnCreated() => startY = Transform.LocalPosition.Y;

    /// <summary>Things that land together don't turn like soldiers.</summary>
    protected override void OnEnabled() => Transform.LocalAngles = new Vector3(0, Chance.Range(0f, 360), 0);

    protected override void OnUpdate()
    {
        Transform.Rotate(new Vector3(0, speedRotation * Time.Delta, 0));
        var way = (float)(Time.Now * speedMove % (2 * yLength));
        var height = startY - yLength / 2 + (way > yLength ? 2 * yLength - way : way);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, new Vector3(0, height, 0), Time.Share(speedMove));
    }
}
