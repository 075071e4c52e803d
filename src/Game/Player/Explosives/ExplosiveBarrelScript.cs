namespace Korvath;

/// <summary>Bursts a moment after it was set off, so that a row of them goes up one after another.</summary>
public class ExplosiveBarrelScript : ExplosiveProp
{
    /// <summary>It stands in the yard behind the main menu, where it strikes the dead.</summary>
    public bool menu;

    public string destroyedBarrelPool = "";
    public float minTime = 0.05f;
    public float maxTime = 0.25f;

    [RunTime] public float randomTime;
    [RunTime] public bool explode;

    public override void SetOff() => explode = true;

    protected override void OnUpdate()
    {
        if (!explode || routineStarted)
            return;
        routineStarted = true;
        randomTime = Chance.Range(minTime, maxTime);
        StartRoutine(Explode());
    }

    private IEnumerator<Wait> Explode()
    {
        yield return Wait.Seconds(randomTime);
        Burst(destroyedBarrelPool, menu);
    }
}
