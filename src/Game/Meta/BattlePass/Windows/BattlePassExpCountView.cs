using System.Globalization;

namespace Korvath;

/// <summary>The player's place on the pass, on the hub's HUD while nothing else wants his attention. It opens the road.</summary>
public class BattlePassExpCountView : CanvasGroupView
{
    public Text levelText;
    public Text expCountText;
    public Image progressImage;
    public FP_Button button;

    private bool _showState;

    private static BattlePassSave Saved => PlayerDataManager.Data.BattlePass;

    private static TutorialManager? Tutorials => TutorialManager.Instance.OrNone();

    /// <summary>Asked in every frame, so what is cheap and mostly false comes first.</summary>
    public static bool GetShowState() =>
        AbstractDialog.all.Count == 0
        && GameplayManager.IsPlayerOnBase()
        && !AbstractCutsceneController.isCutsceneNow
        && TutorialManager.isBattlePassTutorialCompleted
        && (Tutorials?.IsAnyTutorialNow != true || Tutorials.IsActiveNow<BattlePassTutorial>())
        && RoguelikeZone.Instance.OrNone()?.inTrigger != true
        && !IsInZone()
        && !IsAtSecret()
        && BattlePassManager.Instance.OrNone()?.IsActive() == true;

    public void UpdateView()
    {
        var pass = BattlePassManager.Instance.OrNone();
        expCountText.Content = string.Create(CultureInfo.InvariantCulture, $"{Saved.Experience}/{pass?.GetExperienceCapacity(Saved.Level)}");
        progressImage.FillAmount = pass?.GetShare(new BattlePassPlace(Saved.Level, Saved.Experience)) ?? 0;
        levelText.Content = $"{Localization.Capitals(MultiLanguages.LEVEL)} {Saved.Level}";
    }

    protected override void OnStarted()
    {
        button.onClick.Add(OpenRoad);
        PlayerDataManager.OnLoaded += ListenToRecord;
        if (PlayerDataManager.IsInitialize)
            ListenToRecord();
        Localization.Instance.OnLanguageChanged.Add(UpdateView);
        Hide();
    }

    protected override void OnUpdate()
    {
        if (GetShowState() == _showState)
            return;
        _showState = !_showState;
        SetShown(_showState);
    }

    protected override void OnDestroyed()
    {
        PlayerDataManager.OnLoaded -= ListenToRecord;
        Localization.Instance.OnLanguageChanged.Remove(UpdateView);
    }

    private static void OpenRoad() => GameGUIManager.Instance.OrNone()?.OpenBattlePassMainWindow("BaseButton");

    private void ListenToRecord()
    {
        Saved.ExperienceValue.AddListenerAndRun(this, _ => UpdateView());
        Saved.LevelValue.AddListenerAndRun(this, _ => UpdateView());
    }

    /// <summary>The player stands at something of the hub that wants his attention. The secret room, once he knows it, and the hangar's door don't count.</summary>
    private static bool IsInZone() =>
        AbstractZoneTrigger.isAnyTriggered
        && !(SecretZoneTrigger.Instance.OrNone()?.inTrigger == true && TutorialManager.isSecretTutorialCompleted)
        && HangarDoorTrigger.Instance.OrNone()?.inTrigger != true;

    private static bool IsAtSecret()
    {
        foreach (var secret in SecretsTrigger.all)
            if (secret.playerInside && secret.needShow)
                return true;
        return false;
    }
}
