namespace Korvath;

/// <summary>The place answers its waves: a shutter bursts, sirens turn. Who comes back after a checkpoint finds it as it was.</summary>
public class WaveChange : Component
{
    /// <summary>The wave with which it happens; 0 waits for the first boss.</summary>
    public int wave;

    public List<GameObject> shows = [];
    public List<GameObject> hides = [];

    protected override void OnUpdate()
    {
        if (GameplayManager.Instance.OrNone()?.mission is not WaveMission { isWaveActive: true } mission || !IsDue(mission))
            return;
        shows.ForEach(static item => item.SetActive(true));
        hides.ForEach(static item => item.SetActive(false));
        Enabled = false;
    }

    private bool IsDue(WaveMission mission) => wave > 0 ? mission.Wave >= wave : mission.HasBoss;
}
