namespace Korvath;

/// <summary>The desk with the settings.</summary>
public class SettingsTutorialZone : AbstractTutorialZone
{
    public static SettingsTutorialZone? Instance => SceneInstance<SettingsTutorialZone>.Get();

    protected override bool GetSaveValue() => Saved.SettingsTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.SettingsTutorialZoneTriggered = val;
}
