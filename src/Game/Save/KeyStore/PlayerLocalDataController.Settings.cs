using Korvath.Storage;

namespace Korvath;

// What the player has set, allowed and answered.
public partial class PlayerLocalDataController
{
    public readonly StoredBool NeedResetVolume = new("NeedResetVolume", true);
    public readonly StoredInt GraphicQualityLevel = new("QualityLevel");

    /// <summary>The picture quality was chosen before the graphics card had shown what it can do.</summary>
    public readonly StoredBool IsCardUntried = new("IsCardUntried");
    public readonly StoredInt TargetFpsLevel = new("TargetFpsLevel");
    public readonly StoredInt TargetFpsCount = new("TargetFpsCount", -1);
    public readonly StoredInt TargetVsyncCount = new("TargetVsyncCount");
    public readonly StoredBool vibration = new("Vibration", true);
    public readonly StoredBool aimAssistance = new("AimAssistance");
    public readonly StoredBool autoshoot = new("Autoshoot");
    public readonly StoredInt LanguageId = new("Language");
    public readonly StoredBool IsLeftHandControls = new("IsLeftHandControls");
    public readonly StoredBool HasAdditionalShootButton = new("HasAdditionalShootButton");

    public readonly StoredBool Mediation_HasUserConsent = new("Mediation_HasUserConsent");
    public readonly StoredBool Mediation_IsAgeRestrictedUser = new("Mediation_IsAgeRestrictedUser");
    public readonly StoredBool Mediation_DoNotSell = new("Mediation_DoNotSell", true);
    public readonly StoredBool IsPersonalDataUsageDialogShowed = new("IsPersonalDataUsageDialogShowed");
    public readonly StoredInt RateUsSessionNumberToShow = new("remindRating");
    public readonly StoredBool IsAppRated = new("isAppRated");

    public bool IsButtonParamsSaved(int buttonId) => GetFlag($"IsButtonParamsSaved_{buttonId}");

    public void SetButtonParamsSaved(int buttonId, bool value) => SetFlag($"IsButtonParamsSaved_{buttonId}", value);

    public Vector2 GetButtonPosition(int buttonId) =>
        new(Preferences.GetFloat($"CustomButtonPositionX_{buttonId}"), Preferences.GetFloat($"CustomButtonPositionY_{buttonId}"));

    public void SetButtonPosition(int buttonId, Vector2 position)
    {
        Preferences.Set($"CustomButtonPositionX_{buttonId}", position.X);
        Preferences.Set($"CustomButtonPositionY_{buttonId}", position.Y);
    }

    public float GetButtonSize(int buttonId) => Preferences.GetFloat($"CustomButtonSize_{buttonId}");

    public void SetButtonSize(int buttonId, float size) => Preferences.Set($"CustomButtonSize_{buttonId}", size);

    public float GetButtonOpacity(int buttonId) => Preferences.GetFloat($"CustomButtonOpacity_{buttonId}");

    public void SetButtonOpacity(int buttonId, float opacity) => Preferences.Set($"CustomButtonOpacity_{buttonId}", opacity);

    /// <summary>How often the player has used a control's key, as far as it is counted.</summary>
    public int GetKeyUses(string control) => Preferences.GetInt($"KeyUses_{control}");

    public void SetKeyUses(string control, int uses) => Preferences.Set($"KeyUses_{control}", uses);

    /// <summary>A flag that content names.</summary>
    public bool CheckBoolKey(string key) => GetFlag(key);

    public void SetBoolKey(string key, bool value) => SetFlag(key, value);

    /// <summary>A day has passed since the player put off the question for a rating.</summary>
    public bool IsRateUsCulldownEnded() =>
        !PackedDate.TryRead(Preferences.GetText("RateUsTimerKey"), out var asked) || (Device.Now - asked).TotalSeconds > 86400;

    public void SetRateUsCulldownTime() => Preferences.Set("RateUsTimerKey", PackedDate.Write(Device.Now));
}
