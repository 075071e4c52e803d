namespace Korvath;

/// <summary>The time machine as it stands in the hub.</summary>
public class CarDetailsContainer : Component
{
    public List<Item> items = [];

    public static CarDetailsContainer? Instance => SceneInstance<CarDetailsContainer>.Get();

    public GameObject? GetDetail(CarDetailType detailType) => items.Find(item => item.detailType == detailType)?.obj;

    public class Item
    {
        public CarDetailType detailType;
        public GameObject obj;
    }
}
