namespace Korvath;

/// <summary>What levels place by name, in the modes that want it.</summary>
public class PrefabsManager : Component
{
    public List<GameObject> prefabsList = [];

    public static PrefabsManager? Instance => SceneInstance<PrefabsManager>.Get();

    public GameObject? GetPrefabByName(string name) => prefabsList.Find(prefab => prefab.Name == name);
}
