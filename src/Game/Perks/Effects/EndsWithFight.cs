namespace Korvath;

/// <summary>Takes its object away when the player dies or leaves the level.</summary>
public class EndsWithFight : Component
{
    private PlayerHealthController? _player;

    protected override void OnEnabled()
    {
        LocationLoadManager.onLevelLoaded += End;
        _player = PlayerHealthController.Instance.OrNone();
        _player?.onPlayerDeath.Add(End);
    }

    protected override void OnDisabled()
    {
        LocationLoadManager.onLevelLoaded -= End;
        _player.OrNone()?.onPlayerDeath.Remove(End);
    }

    private void End(int level) => End();

    private void End() => Destroy(GameObject);
}
