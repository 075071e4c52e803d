namespace Korvath;

/// <summary>The player's hands with all his weapons. It stands at his eye.</summary>
public class PlayerWeaponHandsView : Component
{
    public GameObject weaponsRoot;

    public static PlayerWeaponHandsView? Instance => SceneInstance<PlayerWeaponHandsView>.Get();

    public void Show() => weaponsRoot.SetActive(true);

    public void Hide() => weaponsRoot.SetActive(false);

    /// <summary>Has a thing in hand, with all its parts, drawn by the camera that draws the hands.</summary>
    public static void DrawWithHands(Transform item)
    {
        item.GameObject.Layer = GameLayers.FirstPerson;
        foreach (var child in item.Children)
            DrawWithHands(child);
    }

    protected override void OnCreated() => DrawWithHands(Transform);
}
