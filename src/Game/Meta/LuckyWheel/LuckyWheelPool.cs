namespace Korvath;

/// <summary>The prizes of one stretch of the way, sorted for whoever writes them.</summary>
public class LuckyWheelPool : DataAsset
{
    public List<RewardItemAsset> money = [];
    public List<RewardItemAsset> medkits = [];
    public List<RewardItemAsset> details = [];
    public List<RewardItemAsset> guns = [];
    public List<RewardItemAsset> grenades = [];
    public List<RewardItemAsset> skins = [];
    public List<RewardItemAsset> planks = [];
    public List<RewardItemAsset> portals = [];
    public List<RewardItemAsset> tickets = [];
    public List<RewardItemAsset> secretSets = [];

    public List<RewardItemAsset> GetItems(bool withTickets) =>
        [.. money, .. medkits, .. details, .. guns, .. grenades, .. skins, .. planks, .. portals, .. secretSets, .. withTickets ? tickets : []];
}
