namespace Korvath;

/// <summary>Shows and hides the hub as one set of objects.</summary>
public class BasePrefabObject : Component
{
    public GameObject obj;

    public static BasePrefabObject? Instance => SceneInstance<BasePrefabObject>.Get();

    public void SetActive(bool active) => obj.SetActive(active);
}
