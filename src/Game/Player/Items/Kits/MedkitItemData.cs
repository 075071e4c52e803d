namespace Korvath;

/// <summary>A medkit. How many are left stands in the save, in a run among what he carries there.</summary>
public class MedkitItemData : AbstractItemData
{
    /// <summary>The id of the one kind that there is.</summary>
    public const int FirstAidKit = 500;

    public int hitPoints = 50;

    /// <summary>How many a new player has.</summary>
    public int startCount;

    /// <summary>The most that shops let him hold.</summary>
    public int maxCount = 99;

    private static Records.Items Saved => PlayerDataManager.Data.Items;

    public override int GetCount() => RoguelikeManager.IsRoguelikeNow ? RoguelikeManager.Items.GetCount(itemID) : Saved.GetItemsCount(itemID, startCount);

    public override void AddCount(int count)
    {
        if (RoguelikeManager.IsRoguelikeNow)
            RoguelikeManager.Items.SetCount(itemID, GetCount() + count);
        else
            Saved.AddItemsCount(itemID, count, startCount);
    }
}
