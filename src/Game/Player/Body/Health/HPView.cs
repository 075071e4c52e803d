namespace Korvath;

/// <summary>A bar of health or armour with its number and what lies beyond the maximum.</summary>
public partial class HPView : CanvasGroupView
{
    public Image hpProgressBar;
    [Optional] public Text? hpText;
    public bool showMaxHP;
    /// <summary>Marks a hard unit.</summary>
    [Optional] public GameObject? hardUnit;
    [Optional] public AlphaGroup? overflowCG;
    [Optional] public Image? overflowProgressBar;
    [Optional] public Text? overflowText;
    [Optional] public Engine.Rendering.ParticleSystem? overflowParticleFX;
    /// <summary>The icon beats at the last point of health.</summary>
    public bool animateIcon;
    [Optional] public GameObject? icon;
    public float scaleMax = 1.1f;
    public float scaleMin = 1;
    /// <summary>Seconds of a full beat.</summary>
    public float iconAnimCycleTime = 0.8f;

    private Routine? _iconCor;
    private int _shownHealth = -1;
    private int _shownMaximum = -1;
    private int _shownOverflow = -1;

    public void UpdateView(float current, float maximum)
    {
        hpProgressBar.FillAmount = maximum > 0 ? current / maximum : 0;
        WriteNumbers((int)MathF.Ceiling(current), (int)MathF.Ceiling(maximum));
        if (!animateIcon)
            return;
        if (current is > 0 and <= 1)
            AnimateHeartBeat(true);
        else
            ResetHeartbeat();
    }

    public void UpdateOverflowView(float current, float maximum)
    {
        if (overflowCG.Exists())
            overflowCG.Alpha = current > 0 ? 1 : 0;
        if (overflowParticleFX.Exists())
            overflowParticleFX.Emits = current > 0;
        if (overflowProgressBar.Exists())
            overflowProgressBar.FillAmount = maximum > 0 ? current / maximum : 0;
        var points = (int)MathF.Ceiling(current);
        if (!overflowText.Exists() || points == _shownOverflow)
            return;
        _shownOverflow = points;
        overflowText.Content = $"+{points}";
    }

    public void SetHardUnit(bool hard)
    {
        if (hardUnit.Exists())
            hardUnit.SetActive(hard);
    }

    public void AnimateHeartBeat(bool state)
    {
        if (_iconCor is null && icon.Exists())
            _iconCor = StartRoutine(Beat(icon, state));
    }

    public void ResetHeartbeat()
    {
        if (_iconCor is null)
            return;
        StopRoutine(_iconCor);
        _iconCor = null;
        Tween.CancelAll(icon);
        icon!.Transform.LocalScale = Vector3.One;
    }

    protected override void OnStarted() => UpdateOverflowView(0, 1);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _iconCor = null;
    }

    private void WriteNumbers(int current, int maximum)
    {
        if (!hpText.Exists() || current == _shownHealth && maximum == _shownMaximum)
            return;
        (_shownHealth, _shownMaximum) = (current, maximum);
        hpText.Content = showMaxHP ? $"{current}/{maximum}" : current.ToString();
    }

    private IEnumerator<Wait> Beat(GameObject icon, bool grows)
    {
        var half = iconAnimCycleTime / 2;
        while (true)
        {
            Tween.CancelAll(icon);
            Tween.Scale(icon, grows ? scaleMax : scaleMin, half).Ease(EasingType.easeInOutQuad);
            grows = !grows;
            yield return Wait.Seconds(half);
        }
    }
}
