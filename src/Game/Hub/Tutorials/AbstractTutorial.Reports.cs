namespace Korvath;

// How far players come.
public abstract partial class AbstractTutorial
{
    protected void SendStageAnalytics(int stage) =>
        SendAnalyticsEvent(new Dictionary<string, object?> { [$"tutorial_type: {GetStageEventName()}"] = $"step_id: {stage}" });

    /// <summary>If asked to, only while a place of the hub introduces itself.</summary>
    protected void SendFreeTutorialStageAnalytics(int stage, bool needCheckFreeTutorialTrigger)
    {
        if (!needCheckFreeTutorialTrigger || AbstractZoneTrigger.isFreeTutorialNow)
            SendWithin("Question_Mark", "question_mark_type", stage);
    }

    protected void SendRoguelikeStageAnalytics(int stage) => SendWithin("Roguelike", "roguelike_type", stage);

    protected static void SendAnalyticsEvent(Dictionary<string, object?> parameters) => _eventManager?.AddEvent("tutorial_step", parameters);

    private void SendWithin(string group, string kind, int stage)
    {
        if (GetStageEventName() is { Length: > 0 } name)
            SendAnalyticsEvent(new Dictionary<string, object?>
            {
                [$"tutorial_type: {group}"] = new Dictionary<string, object?> { [$"{kind}: {name}"] = $"step_id: {stage}" },
            });
    }
}
