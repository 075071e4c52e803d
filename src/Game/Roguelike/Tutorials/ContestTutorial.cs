namespace Korvath;

/// <summary>One sentence about what stands in a window of contests. Once the windows are closed there is nothing to say.</summary>
public abstract class ContestTutorial : FeatureTutorial
{
    protected abstract string Element { get; }

    protected abstract string Text { get; }

    /// <summary>The report that it was shown.</summary>
    protected virtual int FirstStep => 1;

    /// <summary>Pages that are refreshed begin it again and again.</summary>
    public override void Start(string? paramName)
    {
        if (!isActiveNow)
            base.Start(paramName);
    }

    protected override bool ShowStage()
    {
        if (stage > 1)
            return Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && End();
        if (AbstractDialog.all.Count > 0)
            return Explain(Element, Text, SoundKeys.TUTORIAL_AREA_SELECT) && ReportInRun(FirstStep);
        Cancel();
        return false;
    }
}
