namespace Korvath;

/// <summary>Lets at most two places of the hub call the player at a time, and none before he knows the first steps.
/// To one that he was told of he is led until he has been there.</summary>
public class TutorialZoneManager : Component
{
    private const int MostMarks = 2;

    private readonly List<AbstractTutorialZone> _triggerZones = [];
    private AbstractTutorialZone? _announced;
    private Pace _looks;

    public static TutorialZoneManager? Instance => SceneInstance<TutorialZoneManager>.Get();

    private static bool IsPlayerFree =>
        TutorialManager.isMainTutorialCompleted && TutorialManager.isCarTutorialCompleted && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true;

    protected override void OnUpdate()
    {
        if (!GameplayManager.IsPlayerOnBase())
        {
            LeadTo(null);
            return;
        }
        CollectZones();
        var isFree = IsPlayerFree;
        if (!isFree || _looks.IsDue(1))
            LeadTo(isFree ? _triggerZones.Find(static zone => zone.IsAnnounced) : null);
        for (var i = 0; i < _triggerZones.Count; i++)
            _triggerZones[i].canShowFX = isFree && (i < MostMarks || _triggerZones[i] == _announced);
    }

    protected override void OnDisabled() => LeadTo(null);

    /// <summary>The ways of the hub are found in the background: until then there is no mark.</summary>
    private void LeadTo(AbstractTutorialZone? zone)
    {
        if (zone == _announced)
            return;
        if (_announced.Exists())
            PathIndicator.RemoveIndicator(_announced.Transform.Position);
        _announced = zone.Exists() && PathIndicator.HasWay(zone.Transform.Position) ? zone : null;
        if (_announced.Exists())
            PathIndicator.CreateIndicator(_announced.Transform.Position, AbstractTutorial.LessonMark);
    }

    /// <summary>Each goes behind those of its priority, which keep their order.</summary>
    private void CollectZones()
    {
        _triggerZones.Clear();
        foreach (var zone in AbstractTutorialZone.all)
        {
            if (zone.IsZoneTriggered())
                continue;
            var place = _triggerZones.Count;
            while (place > 0 && _triggerZones[place - 1].showPriority > zone.showPriority)
                place--;
            _triggerZones.Insert(place, zone);
        }
    }
}
