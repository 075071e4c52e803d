using System.IO.Enumeration;
using Korvath.Storage;

namespace Korvath;

// Whose all this is: what the device remembers goes with its player.
public partial class PlayerLocalDataController
{
    /// <summary>What stays when somebody else plays; a star stands for any text. A new key is the player's, whoever writes it, unless it joins these.</summary>
    private static readonly string[] OfTheDevice =
    [
        // Who plays, and his record: they are exchanged by themselves.
        "Authorization", "UserID", "SignedIn*", "CloudDate*", "NotesOwner", "data.json", "KK",

        // Picture, sound, language and controls.
        "FullScreen", "Window*", "QualityLevel", "IsCardUntried", "TargetFpsLevel", "TargetFpsCount", "TargetVsyncCount", "MusicVolume", "SFXVolume", "NeedResetVolume", "Vibration",
        "Language", "TouchInputSensitivity", "AimAssistance", "Autoshoot", "IsLeftHandControls", "HasAdditionalShootButton", "IsButtonParamsSaved_*", "CustomButton*",

        // What he was asked.
        "Mediation_*", "IsPersonalDataUsageDialogShowed", "isAppRated", "remindRating", "RateUsTimerKey",

        // What was paid to the store, which sells such things once: whoever plays gets it, and what is still on its way.
        "GivenPurchases", "RealPurchaseTotalCount", "*_firstPurchase", "moneyStatusMultiplier", "BuyingSet?", "CompleteSet?", "WeaponSkinPack?", "IsSuperPackOfferPurchased",
        "*RewardPending?", "*PurchasePending", "BattlePassLevelPending", "OfferPromises", "PromisedProduct", "PromisedMoney", "PaidMoney*",

        // Delivered content, notices, and what was mended once.
        "CachedJsonConfigDLC", "PendingNotifications", "IsMainTutorialStateChecked", "IsMainTutorialPart2StateChecked", "IsSecretTutorialStateChecked",
    ];

    private static readonly StoredBool isOwnerLeaving = new("IsNotesOwnerLeaving");

    /// <summary>The account whose player the notes are about, also while he plays on as a guest; none for who never had one.</summary>
    public readonly StoredString NotesOwner = new("NotesOwner");

    /// <summary>Somebody else plays now: deletes all that the device has noted about the player. Until the hub or the level is gone its managers may still write
    /// what they hold of him; the next scene begins without that, too.</summary>
    public void ForgetPlayer()
    {
        DeleteNotes();
        NotesOwner.ResetValue();
        isOwnerLeaving.Value = Host.Current.Scenes.Active.Name != PlayerDataManager.MenuScene;
        LevelResultData.levelSecretsList = null;
        NotificationManager.Instance.OrNone()?.RemoveSecretRoomNotification();
    }

    protected override void OnCreated()
    {
        if (isOwnerLeaving.Value)
            DeleteNotes();
    }

    private static void DeleteNotes() =>
        Preferences.DeleteAllBut(static key => Array.Exists(OfTheDevice, pattern => FileSystemName.MatchesSimpleExpression(pattern, key, ignoreCase: false)));
}
