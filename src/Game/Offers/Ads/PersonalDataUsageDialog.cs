namespace Korvath;

/// <summary>Asks once whether advertisers may use what they learn about the player. Until he has answered there are no films.</summary>
public class PersonalDataUsageDialog : AbstractDialog
{
    /// <summary>Covers the foot of the picture.</summary>
    public RectTransform strip;

    public Button privacyPolicyButton;
    public Button termsOfUseButton;
    public Button acceptButton;

    /// <summary>Declines.</summary>
    public Button closeButton;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static UniversalEventManager? Events => UniversalEventManager.Instance.OrNone();

    public override void Close() => Answer(isAllowed: false);

    protected override void OnStarted()
    {
        privacyPolicyButton.Clicked.Add(AppUtilities.OpenPrivacyPolicyLink);
        termsOfUseButton.Clicked.Add(AppUtilities.OpenTermsOfUseLink);
        acceptButton.Clicked.Add(() => Answer(isAllowed: true));
        Events?.AddEvent("Privacy: OpenWindow");
        Events?.LogCloudEvent("PrivacyWindow_Open");
    }

    private void Answer(bool isAllowed)
    {
        Store.Mediation_HasUserConsent.Value = isAllowed;
        Store.Mediation_IsAgeRestrictedUser.Value = false;
        Store.Mediation_DoNotSell.Value = !isAllowed;
        Store.IsPersonalDataUsageDialogShowed.Value = true;
        AppUtilities.SetMediationParams();
        Events?.AddEvent(isAllowed ? "Privacy: Accept Click" : "Privacy: Close Click");
        if (isAllowed)
            Events?.LogCloudEvent("PrivacyWindow_Accept");
        base.Close();
    }
}
