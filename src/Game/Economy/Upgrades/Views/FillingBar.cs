namespace Korvath;

/// <summary>A bar in equal pieces: what is reached, what comes just now, and how far the player's means would reach.</summary>
public class FillingBar : Component
{
    private const float k_animationTime = 1.1f;
    private const float FadeTime = 0.3f;

    [Authored] private Image _fillPossible;
    [Authored] private Image _fillBottom;
    [Authored] private Image _fillTop;
    [Authored, Optional] private Rows<Image>? _separators;
    [Authored] private int _itemsNum = 1;

    private Routine? _animation;
    private float _target;

    public void SetItemsNum(int n)
    {
        _itemsNum = Math.Max(n, 1);
        _separators?.Show(_itemsNum - 1, (separator, j) => StandAt(separator.Rect, (j + 1f) / _itemsNum));
    }

    /// <summary>The percentage that a share of one piece stands for.</summary>
    public float ConverToPercent(int itemIndex, float itemProgress) => 100f / _itemsNum * (itemIndex + Math.Clamp(itemProgress, 0, 1));

    public void SetPossibleProgress(float percent) => _fillPossible.FillAmount = ShareOf(percent);

    public void SetPossibleProgress(int itemIndex, float itemProgress) => SetPossibleProgress(ConverToPercent(itemIndex, itemProgress));

    public void SetProgress(float percent) => _fillBottom.FillAmount = _fillTop.FillAmount = ShareOf(percent);

    public void SetProgress(int itemIndex, float itemProgress) => SetProgress(ConverToPercent(itemIndex, itemProgress));

    /// <summary>What is new lights up first and is filled then. Asked again on its way to the same place, it just goes on.</summary>
    public void SetProgressAnimated(float percent)
    {
        if (_animation is { IsRunning: true } && _target == percent)
            return;
        StopRoutine(_animation);
        Tween.CancelAll(GameObject);
        _target = percent;
        _animation = StartRoutine(Fill(_fillTop.FillAmount * 100, percent));
    }

    public void SetProgressAnimated(int itemIndex, float itemProgress) => SetProgressAnimated(ConverToPercent(itemIndex, itemProgress));

    /// <summary>Puts something over the whole height of its parent, at this share of the width.</summary>
    public static void StandAt(RectTransform item, float share)
    {
        item.LowerAnchor = new Vector2(share, 0);
        item.UpperAnchor = new Vector2(share, 1);
        item.AnchoredPosition = Vector2.Zero;
    }

    private static float ShareOf(float percent) => Math.Clamp(percent / 100, 0, 1);

    private IEnumerator<Wait> Fill(float old, float percent)
    {
        if (percent <= old)
        {
            SetProgress(percent);
            yield break;
        }
        _fillBottom.FillAmount = ShareOf(percent);
        AppUtilities.AnimateAlpha(_fillBottom, 0, 1, FadeTime, 0, EasingType.linear, true);
        yield return Wait.Seconds(FadeTime);
        Tween.Value(GameObject, old, percent, k_animationTime, value => _fillTop.FillAmount = ShareOf(value)).Ease(EasingType.easeOutSine);
        yield return Wait.Seconds(k_animationTime);
    }
}
