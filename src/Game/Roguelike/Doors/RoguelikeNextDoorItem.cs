namespace Korvath;

/// <summary>The ring that leads on in a run. Open, it shows what comes next.</summary>
public class RoguelikeNextDoorItem : AbstractDoorItem
{
    [Optional] public GameObject indicatorPoint;

    /// <summary>The next place is one to rest.</summary>
    [Optional] public GameObject shopIcon;
    [Optional] public WorldText levelText;

    protected override int IndicatorId => 2;

    private static RoguelikeMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone() as RoguelikeMission;

    public override void UpdateState(bool isOpened)
    {
        if (Mission is not { IsWaveEnded: true })
            return;
        base.UpdateState(isOpened);
        if (isOpened)
            SetDangerView();
    }

    public override GameObject? GetDoorBlock() => indicatorPoint.OrNone();

    protected override void OnCreated()
    {
        base.OnCreated();
        base.UpdateState(false);
        shopIcon.OrNone()?.SetActive(false);
        Localization.Instance.OnLanguageChanged.Add(Translate);
    }

    protected override void OnDestroyed()
    {
        Localization.Instance.OnLanguageChanged.Remove(Translate);
        base.OnDestroyed();
    }

    private void Translate()
    {
        if (levelText.OrNone()?.GameObject.ActiveSelf == true)
            SetDangerView();
    }

    /// <summary>Tells what the next place is. After a fight the run already stands at it, in a place to rest not yet.</summary>
    private void SetDangerView()
    {
        var setting = RoguelikeManager.WeaponRoguelikeSetting;
        var isResting = Mission is RoguelikeBaseMission;
        var leadsToRest = !isResting && RoguelikeManager.CurrentLocationIsBase;
        shopIcon.OrNone()?.SetActive(leadsToRest);
        if (levelText.OrNone() is not { } text)
            return;
        text.Content = leadsToRest
            ? Localization.Instance.GetTextByKey("MINI_BASE") ?? ""
            : $"{MultiLanguages.LOCATION} {(isResting ? setting.GetNextLocationLevel() : setting.GetCurrentLocationLevel())}";
        text.GameObject.SetActive(true);
    }
}
