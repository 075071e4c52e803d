namespace Korvath;

// How the player's row climbs or falls, name by name.
public partial class TournamentLeaderboard
{
    private const float Pause = 1;
    private const float SemitoneUp = 1.0595f;

    /// <summary>Seconds for each name, by the names that are left; the last row that fits counts.</summary>
    public List<LerpDurationLeaderboard> lerpDurations = [];
    public string scrollTickAnimationKey = SoundKeys.ROGUELIKE_TOURNAMENT_SCROLL_TICK_ANIMATION;

    private Routine? _move;

    /// <summary>Hidden in the middle of it, the list shows the end when it is seen again.</summary>
    protected override void OnDisabled() => EndMove();

    private void BeginMove(int place)
    {
        canScroll = false;
        _move = StartRoutine(AnimationPlayerMove(place));
    }

    private void EndMove()
    {
        StopRoutine(_move);
        _move = null;
        canScroll = true;
    }

    private IEnumerator<Wait> AnimationPlayerMove(int target)
    {
        yield return Wait.RealSeconds(Pause);
        var way = Math.Sign(target - playerView.Place);
        var pitch = 1f;
        while (playerView.Place != target)
        {
            var from = playerView.Place;
            var to = from + way;
            var passed = _all[to];
            var (start, end) = (Passed, CenterOf(to));
            var duration = GetLerpDuration(Math.Abs(target - from));
            for (var elapsed = 0f; elapsed < duration; elapsed += Time.Delta)
            {
                var share = elapsed / duration;
                Put(playerView.GameObject, float.Lerp(OffsetOf(from), OffsetOf(to), share));
                Put(passed.GameObject, float.Lerp(OffsetOf(to), OffsetOf(from), share));
                Passed = float.Lerp(start, end, share);
                yield return Wait.Frame;
            }
            (_all[from], _all[to]) = (passed, playerView);
            passed.UpdatePlace(from);
            playerView.UpdatePlace(to);
            Put(passed.GameObject, OffsetOf(from));
            Put(playerView.GameObject, OffsetOf(to));
            Passed = end;
            pitch *= SemitoneUp;
            MainSoundManager.Instance.OrNone()?.PlayUISound(scrollTickAnimationKey, way < 0 ? pitch : 1 / pitch);
        }
        Play(SoundKeys.ROGUELIKE_TOURNAMENT_NEW_POSITION);
        OnViewPlaceEnd?.Invoke();
        yield return Wait.RealSeconds(Pause);
        _move = null;
        canScroll = true;
        RecalculatePositions();
    }

    private float GetLerpDuration(int count) =>
        (lerpDurations.FindLast(row => row.countMove < count) ?? lerpDurations.FirstOrDefault() ?? new LerpDurationLeaderboard()).duration;
}

/// <summary>How long one name takes while so many are still to be passed.</summary>
public class LerpDurationLeaderboard
{
    public int countMove;
    public float duration = 0.05f;
}
