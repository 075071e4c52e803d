namespace Korvath;

/// <summary>Covers the screen while something is loaded: a bar, and the layers of a teleport below it.
/// The layers stand outside the object that the view shows and hides.</summary>
public class LoadingBarView : ObjectStateView
{
    private const float CoverTime = 2;

    /// <summary>Seconds in which the light rises from a black screen, where there is nothing to cover.</summary>
    private const float ShortCoverTime = 0.5f;
    private const float BlackFrom = 0.75f;
    private const float Faint = 0.15f;

    /// <summary>The picture behind the bar when a whole scene is loaded.</summary>
    public GameObject sub;

    [Authored] private AlphaGroup _teleportAliveCanvas;
    [Authored] private AlphaGroup _teleportDeadCanvas;
    [Authored] private AlphaGroup _teleportDeadBlackCanvas;

    private bool _isDeadScreen;
    private Routine? _effect;
    private TaskCompletionSource<bool>? _effectEnd;

    public static LoadingBarView? Instance => SceneInstance<LoadingBarView>.Get();

    /// <summary>The player doesn't see the game, or won't in a moment.</summary>
    public bool IsCovering => isShowingNow || _teleportAliveCanvas.BlocksTouches || _teleportDeadCanvas.BlocksTouches;

    /// <summary>The light of a teleport has faded so far that a film can begin.</summary>
    public bool IsClear => !IsCovering && _teleportAliveCanvas.Alpha + _teleportDeadBlackCanvas.Alpha < Faint;

    public void Show(bool withSub)
    {
        sub.SetActive(withSub);
        Show();
    }

    /// <summary>Ends when the screen is covered, or when another effect takes its place. A dead man's eyes are shut already, and stay so.</summary>
    public async Task ShowTeleportation(bool alive, bool playTeleportSound)
    {
        PlayTeleportSound(playTeleportSound && alive);
        if (isShowingNow && _teleportDeadCanvas.Alpha >= 1)
            return;
        _isDeadScreen = !alive;
        if (await Run(Cover(alive ? _teleportAliveCanvas : _teleportDeadCanvas)))
            Show(withSub: false);
    }

    /// <summary>Ends when the screen is clear again, or when another effect takes its place.</summary>
    public Task HideTeleportation(float delay, float time)
    {
        Hide();
        return Run(Clear(delay, time));
    }

    /// <summary>The light of a teleport rises from black instead of from the place that he leaves.</summary>
    public void StayBlack() => _teleportDeadBlackCanvas.Alpha = 1;

    public void PlayTeleportSound(bool alive)
    {
        if (alive)
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.TELEPORTATION);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EndEffect(isComplete: false);
    }

    /// <summary>The share of an effect of this length that passes in this frame.</summary>
    private static float Share(float time) => time > 0 ? Time.RealDelta / time : 1;

    /// <summary>Answers whether the effect ran to its end. Nobody waits for ever: one that is broken off answers too.</summary>
    private Task<bool> Run(IEnumerator<Wait> effect)
    {
        EndEffect(isComplete: false);
        var end = _effectEnd = new TaskCompletionSource<bool>();
        if (IsActiveAndEnabled)
            _effect = StartRoutine(effect);
        else
            EndEffect(isComplete: false);
        return end.Task;
    }

    private void EndEffect(bool isComplete)
    {
        var end = _effectEnd;
        _effectEnd = null;
        if (!isComplete)
            StopRoutine(_effect);
        end?.TrySetResult(isComplete);
    }

    private IEnumerator<Wait> Cover(AlphaGroup layer)
    {
        layer.BlocksTouches = true;
        while (layer.Alpha < 1)
        {
            var share = Share(!_isDeadScreen && _teleportDeadBlackCanvas.Alpha >= 1 ? ShortCoverTime : CoverTime); // he may skip as the light rises
            layer.Alpha += share;
            if (_isDeadScreen && layer.Alpha > BlackFrom)
                _teleportDeadBlackCanvas.Alpha += share / (1 - BlackFrom);
            yield return Wait.Frame;
        }
        EndEffect(isComplete: true);
    }

    private IEnumerator<Wait> Clear(float delay, float time)
    {
        yield return Wait.RealSeconds(delay);
        _teleportAliveCanvas.BlocksTouches = _teleportDeadCanvas.BlocksTouches = _teleportDeadBlackCanvas.BlocksTouches = false;
        _teleportDeadCanvas.Alpha = 0;
        var (fading, gone) = _isDeadScreen ? (_teleportDeadBlackCanvas, _teleportAliveCanvas) : (_teleportAliveCanvas, _teleportDeadBlackCanvas);
        gone.Alpha = 0;
        while (fading.Alpha > 0)
        {
            fading.Alpha -= Share(time);
            yield return Wait.Frame;
        }
        EndEffect(isComplete: true);
    }
}
