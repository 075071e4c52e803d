namespace Korvath;

/// <summary>The cannon as it stands in the hub.</summary>
public class CannonDetailsContainer : Component
{
    public List<Item> items = [];

    public static CannonDetailsContainer? Instance => SceneInstance<CannonDetailsContainer>.Get();

    public GameObject? GetDetailObject(CannonDetailType detailType) => items.Find(item => item.detailType == detailType)?.obj;

    public class Item
    {
        public CannonDetailType detailType;
        public GameObject obj;
    }
}
