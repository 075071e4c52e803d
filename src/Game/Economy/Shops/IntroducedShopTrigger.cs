using Korvath.Storage;

namespace Korvath;

/// <summary>A place with a question mark, which is gone for good once the player has used what is there.</summary>
public abstract class IntroducedShopTrigger : AbstractShopTrigger
{
    protected abstract AbstractTutorialZone? QuestionMark { get; }

    /// <summary>What the place is for.</summary>
    protected abstract string Explanation { get; }

    protected abstract StoredBool WasUsed { get; }

    protected virtual bool IsKnown => WasUsed.Value;

    public override void OpenWindow()
    {
        WasUsed.Value = true;
        base.OpenWindow();
        QuestionMark.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override Task Introduce()
    {
        HideQuestionMark();
        return Introduce(QuestionMark, Explanation);
    }

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        HideQuestionMark();
    }

    /// <summary>Takes it away once the player knows the window, from here or elsewhere.</summary>
    private void HideQuestionMark()
    {
        if (IsKnown)
            QuestionMark.OrNone()?.SetZoneTriggered();
    }
}
