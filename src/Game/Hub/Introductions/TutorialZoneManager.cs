namespace Korvath;

/// <summary>Lets at most two places of the hub call the player at a time, and none before he knows the first steps.</summary>
public class TutorialZoneManager : Component
{
    private const int MostMarks = 2;

    private readonly List<AbstractTutorialZone> _triggerZones = [];

    public static TutorialZoneManager? Instance => SceneInstance<TutorialZoneManager>.Get();

    private static bool IsPlayerFree =>
        TutorialManager.isMainTutorialCompleted && TutorialManager.isCarTutorialCompleted && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true;

    protected override void OnUpdate()
    {
        if (!GameplayManager.IsPlayerOnBase())
            return;
        CollectZones();
        var isFree = IsPlayerFree;
        for (var i = 0; i < _triggerZones.Count; i++)
            _triggerZones[i].canShowFX = i < MostMarks && isFree;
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
