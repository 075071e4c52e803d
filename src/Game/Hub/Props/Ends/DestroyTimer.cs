namespace Korvath;

/// <summary>Spare: what comes and goes is pooled. Its object goes after so many seconds.</summary>
public class DestroyTimer : Component
{
    public int time = 2;

    protected override void OnStarted() => Destroy(GameObject, time);
}
