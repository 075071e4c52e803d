namespace Korvath;

/// <summary>Lets a remote value decide whether ammunition can run out in the levels of the story.</summary>
public class RemoteConfigWeaponAmmoModeSetter : Component
{
    public string parameterKey = "";

    /// <summary>What the value's variant must stand for.</summary>
    public string semiInfinitModeTargetKey = "";

    public bool IsSemiInfinitAmmo { get; private set; }

    public void UpdateData()
    {
        if (semiInfinitModeTargetKey == "")
            Log.Warning("RemoteConfigWeaponAmmoModeSetter.UpdateView() error: mode is null or empty", this);
        else
            IsSemiInfinitAmmo = RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_String(parameterKey) == semiInfinitModeTargetKey;
    }
}
