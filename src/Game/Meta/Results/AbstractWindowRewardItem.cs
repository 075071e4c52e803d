namespace Korvath;

/// <summary>One kind of gain with its amount and, perhaps, a bonus that raises it.</summary>
public abstract class AbstractWindowRewardItem : Component
{
    private const float ChangeDelay = 0.5f;

    /// <summary>All that the row shows.</summary>
    public AlphaGroup content;

    protected bool _isClicked;
    protected AdRewardParams? _adRewardParams;

    /// <summary>The bonus has been applied.</summary>
    public bool isAdWatched { get; protected set; }

    /// <summary>The amount shows at once, or a moment later with the row's effect.</summary>
    public virtual void SetRewardValueText(bool animate)
    {
        if (animate)
            StartRoutine(ChangeLater());
        else
            SetRewardValueText();
    }

    protected virtual void SetRewardValueText() { }

    protected virtual void Animate() { }

    /// <summary>What the bonus says about itself.</summary>
    protected abstract string GetAdButtonDefaultText();

    /// <summary>A remote value may replace the label. One without a text is ignored.</summary>
    protected string GetRemoteConfigAdButtonText()
    {
        var key = RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_String("RESULT_WINDOW_AD_TEXT");
        var text = Localization.Capitals(Localization.Instance.GetTextByKey(key));
        return text.Length > 0 ? text : GetAdButtonDefaultText();
    }

    private IEnumerator<Wait> ChangeLater()
    {
        yield return Wait.Seconds(ChangeDelay);
        SetRewardValueText();
        Animate();
    }
}
