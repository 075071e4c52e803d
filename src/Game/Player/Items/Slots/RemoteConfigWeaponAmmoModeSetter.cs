namespace Korvath;

/// <summary>Lets a remote value decide whether ammunition can run out in the levels of the story.</summary>
public class RemoteConfigWeaponAmmoModeSetter : AbstractRemoteConfigComponent
{
    /// <summary>What the value's variant must stand for.</summary>
    public string semiInfinitModeTargetKey = "";

    public bool IsSemiInfinitAmmo { get; private set; }

    public void UpdateData() => UpdateView();

    protected override void UpdateView()
    {
        if (semiInfinitModeTargetKey == "")
            Tell("mode is null or empty");
        else
            IsSemiInfinitAmmo = Subject == semiInfinitModeTargetKey;
    }
}
