namespace Korvath;

/// <summary>Says what kind of blood comes from a thing that is no unit.</summary>
public class BloodImpactColor : Component
{
    public BloodImpactType bloodType;

    public Vector4 BloodColor => AppConfigManager.Instance.OrNone()?.gameSettingsData?.bloodColorSettings.GetBloodColor(bloodType) ?? Vector4.One;
}
