namespace Korvath;

/// <summary>The lamp that tells in the hub when its secret room is worth a look again.</summary>
public class SecretLootOnBaseAlarm : Component
{
    private const string IsLight = "IsLight";

    [Optional] public SecretsOpen? m_SecretsOpen;

    [Authored] private float _checkTime = 1;

    private Animator? m_Animator;
    private Pace _checks;

    private LootZone? Zone => m_SecretsOpen.OrNone()?.lootZone.OrNone();

    /// <summary>A room that was never looted is no reason for an alarm: nobody knows of it.</summary>
    public void CheckSecretLootZone() => m_Animator?.SetBool(IsLight, Zone?.IsFullAgain == true);

    public void ActivateSecretZoone() => m_Animator?.SetBool(IsLight, false);

    protected override void OnCreated()
    {
        m_Animator = GetComponentBelow<Animator>();
        if (m_Animator is null)
            Log.Error("Not Animator in Alarm script!", this);
        if (!m_SecretsOpen.Exists())
            Log.Error("Not SecretsOpen in Alarm script!", this);
    }

    protected override void OnEnabled()
    {
        Zone?.activateSecretLootEvent.Add(ActivateSecretZoone);
        CheckSecretLootZone();
    }

    /// <summary>The wait may end while he is at home, and the right time is known only some seconds after the start.</summary>
    protected override void OnUpdate()
    {
        if (_checks.IsDue(_checkTime))
            CheckSecretLootZone();
    }

    protected override void OnDisabled() => Zone?.activateSecretLootEvent.Remove(ActivateSecretZoone);
}
