namespace Korvath;

// What the player hasn't been told yet about his skins. The shops ask.
public partial class SkinManager
{
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public bool HasSkinCompletedNotifications(int itemID) =>
        GetSkinsByItemID(itemID).Skip(1).Any(skin => NeedSkinCompletedNotificationShow(itemID, skin.ID));

    public bool NeedSkinCompletedNotificationShow(int itemID, int skinID) =>
        CheckSkinCollectedByItemID(itemID, skinID) && !Store.IsSkinCollectedNotificationShowed(itemID, skinID);

    public void SetSkinCompletedNotificationShowed(int itemID, int skinID, bool showed)
    {
        if (GetSkinByItemID(itemID, skinID) is not { } skin || showed && !skin.isCollected)
            return;
        if (!showed)
            skin.isCollected = false;
        Store.SetSkinCollectedNotificationShowed(itemID, skinID, showed);
    }

    public bool HasSkinPartCollectedNotifications(int itemID) => GetSkinsByItemID(itemID).Skip(1).Any(skin =>
        HasNewPieces(itemID, skin) && !Store.IsSkinCollectedNotificationShowed(itemID, skin.ID));

    public bool NeedSkinPartCollectedNotificationShow(int itemID, int skinIndex) =>
        GetSkinByItemID(itemID, skinIndex) is { isCollected: false } skin && HasNewPieces(itemID, skin);

    public void SetSkinPartCollectedNotificationShowed(int itemID, int skinIndex, bool showed)
    {
        if (GetSkinByItemID(itemID, skinIndex) is not { } skin)
            return;
        if (!showed)
            skin.collectedPiecesCount = 0;
        Store.SetPrevSkinPartsCount(itemID, skinIndex, skin.collectedPiecesCount);
    }

    private static bool HasNewPieces(int itemID, Skin skin) => skin.collectedPiecesCount > Store.GetPrevSkinPartsCount(itemID, skin.ID);
}
