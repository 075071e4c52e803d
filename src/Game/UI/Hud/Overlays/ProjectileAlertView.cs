namespace Korvath;

/// <summary>Blinks while something threatens the player. Whoever is hidden threatens nobody.</summary>
public class ProjectileAlertView : CanvasGroupView
{
    private static readonly List<TriggerObjectItem> _triggerObjectsList = [];

    public RectTransform alert;
    [Optional] public GameObject? rocketIcon;
    [OnSameElement] public AlphaGroup alertCG;

    /// <summary>Where the warning blinks, and where it does while the ultimate's button needs that room.</summary>
    public Vector2 defoultPosition = new(0, 256);

    public Vector2 ultaPosition = new(0, 450);

    /// <summary>Half a blink.</summary>
    public float alertShowTime = 0.5f;

    private float _time;
    private bool _show;
    private bool _prevActive;

    /// <summary>Who threatens the player, as long as the blinking warning is to be seen.</summary>
    public List<GameObject> LitThreats { get; } = [];

    public static ProjectileAlertView? Instance => SceneInstance<ProjectileAlertView>.Get();

    public void AddTriggerObject(GameObject? thing, bool showRocketIcon)
    {
        if (thing.Exists() && Find(thing) < 0)
            _triggerObjectsList.Add(new TriggerObjectItem(thing, showRocketIcon));
        DropGone();
    }

    public void RemoveTriggerObject(GameObject thing)
    {
        if (Find(thing) is var place and >= 0)
            _triggerObjectsList.RemoveAt(place);
        DropGone();
    }

    public void ResetTime() => _time = alertShowTime;

    protected override void OnShow()
    {
        _show = true;
        alert.AnchoredPosition = GameGUIManager.Instance.OrNone() is { showUltaUseButton: true } ? ultaPosition : defoultPosition;
        ResetTime();
        base.OnShow();
    }

    protected override void OnUpdate()
    {
        var (isActive, isRocket) = (false, false);
        LitThreats.Clear();
        foreach (var item in _triggerObjectsList)
            if (item.triggerObject.Exists() && item.triggerObject.IsActive)
            {
                (isActive, isRocket) = (true, isRocket || item.showRocketIcon);
                LitThreats.Add(item.triggerObject);
            }
        if (isActive != _prevActive)
            SetShown(_prevActive = isActive);
        if (!isActive)
            return;
        _time -= Time.RealDelta;
        if (_time < 0)
        {
            _show = !_show;
            ResetTime();
        }
        alertCG.Alpha = _show ? 1 : 0;
        if (!_show)
            LitThreats.Clear();
        rocketIcon.OrNone()?.SetActive(isRocket);
    }

    private static int Find(GameObject thing)
    {
        for (var i = 0; i < _triggerObjectsList.Count; i++)
            if (_triggerObjectsList[i].triggerObject == thing)
                return i;
        return -1;
    }

    private static void DropGone() => _triggerObjectsList.RemoveAll(static item => !item.triggerObject.Exists());

    private readonly record struct TriggerObjectItem(GameObject triggerObject, bool showRocketIcon);
}
