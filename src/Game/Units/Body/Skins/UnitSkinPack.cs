namespace Korvath;

/// <summary>Spare: skins are found by <see cref="UnitCommonData"/>. Holds skins for a scene, or through all scenes.</summary>
public class UnitSkinPack : Component
{
    private static UnitSkinPack? _instanse;

    public List<AbstractUnitSkin> Skins = [];
    public bool IsDontDestroyOnLoad;

    public static UnitSkinPack Instanse =>
        _instanse.OrNone() ?? GameObject.FindFirst<UnitSkinPack>() ?? new GameObject("[UnitSkinPack]").Copy().AddComponent<UnitSkinPack>();

    protected override void OnCreated()
    {
        if (_instanse.Exists())
        {
            Destroy(GameObject);
            return;
        }
        _instanse = this;
        if (!IsDontDestroyOnLoad)
            return;
        Host.Current.Scenes.Keep(GameObject);
        Host.Current.Scenes.SceneLoaded += DropLost;
    }

    protected override void OnDestroyed() => Host.Current.Scenes.SceneLoaded -= DropLost;

    private void DropLost(Scene scene) => Skins.RemoveAll(static skin => !skin.Exists());
}
