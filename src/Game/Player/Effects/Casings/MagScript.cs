namespace Korvath;

/// <summary>Spare: what falls from weapons is a <see cref="CasingScript"/>. A magazine that was dropped: it clatters and goes after a while.</summary>
public class MagScript : Component
{
    public float despawnTimer = 30;
    [Optional] public SoundEmitter? audioSource;

    protected override void OnStarted() => StartRoutine(Vanish());

    protected override void OnContact(Engine.Physics.Contact contact) => audioSource.OrNone()?.Play();

    private IEnumerator<Wait> Vanish()
    {
        yield return Wait.Seconds(despawnTimer);
        Destroy(GameObject);
    }
}
