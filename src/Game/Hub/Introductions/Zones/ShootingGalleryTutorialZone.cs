namespace Korvath;

/// <summary>The shooting range.</summary>
public class ShootingGalleryTutorialZone : AbstractTutorialZone
{
    public static ShootingGalleryTutorialZone? Instance => SceneInstance<ShootingGalleryTutorialZone>.Get();

    protected override bool GetSaveValue() => Saved.ShootingGalleryTutorialZoneTriggered;

    protected override void SetSaveValue(bool val) => Saved.ShootingGalleryTutorialZoneTriggered = val;
}
