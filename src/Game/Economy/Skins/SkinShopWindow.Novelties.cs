namespace Korvath;

// Skins that are complete and pieces that were found since the player was here last: the carousel shows them to him one after the other.
public partial class SkinShopWindow
{
    private const float UnlockTime = 1;

    /// <summary>The cards that are still to be visited.</summary>
    private readonly Queue<int> _needAnimationIds = new();

    private Routine? _unlockCor;

    private void FindNovelties()
    {
        _needAnimationIds.Clear();
        for (var i = 1; i < currentItems.Count; i++) // the first is the weapon's own look
            if (IsNovelty((SkinShopViewItem)currentItems[i]) && (!IsLesson || i == tutorialSkinID))
                _needAnimationIds.Enqueue(i);
    }

    private static bool IsNovelty(SkinShopViewItem card) => card.NeedsUnveiling
        || Skins.NeedSkinCompletedNotificationShow(card.currentItemData.itemID, card.currentSkinID)
        || Skins.NeedSkinPartCollectedNotificationShow(card.currentItemData.itemID, card.currentSkinID);

    /// <summary>The first novelty, or the skin that the weapon wears.</summary>
    private int ChooseStart()
    {
        if (_needAnimationIds.Count > 0)
        {
            AwaitNovelty();
            return _needAnimationIds.Dequeue();
        }
        if (IsLesson)
            return tutorialSkinID;
        for (var i = currentItems.Count - 1; i > 0; i--)
            if (((SkinShopViewItem)currentItems[i]).Skin is { isUsed: true })
                return i;
        return 0;
    }

    /// <summary>Each step waits for the price to have rolled, or for the window of a new skin to have closed.</summary>
    private void AwaitNovelty()
    {
        skinPriceView.onAnimationEnded.Add(ShowNextNovelty);
        WeaponSkinUnlockWindow.onAnimationEnded.Add(ShowNextNovelty);
    }

    private void ForgetNovelties()
    {
        skinPriceView.OrNone()?.onAnimationEnded.Remove(ShowNextNovelty);
        WeaponSkinUnlockWindow.onAnimationEnded.Remove(ShowNextNovelty);
    }

    private void ShowNextNovelty()
    {
        if (_needAnimationIds.Count == 0)
            ForgetNovelties();
        else
            scrollRectSnap.GoToElement(_needAnimationIds.Dequeue(), forced: false);
    }

    private void BeginUnveiling(SkinShopViewItem card)
    {
        if (card.IsBeingUnveiled)
            return;
        StopRoutine(_unlockCor);
        foreach (var other in currentItems)
            ((SkinShopViewItem)other).IsBeingUnveiled = other == card;
        _unlockCor = StartRoutine(Unveil(card));
    }

    private IEnumerator<Wait> Unveil(SkinShopViewItem card)
    {
        blocker.SetActive(true);
        yield return Wait.Until(static () => !UIManager.IsActiveWindow("BankWindow"));
        card.Unveil();
        yield return Wait.RealSeconds(UnlockTime);
        UIManager.WeaponSkinUnlockWindow(card.currentItemData.itemID, card.currentSkinID);
        yield return Wait.RealSeconds(UnlockTime);
        card.IsBeingUnveiled = false;
        blocker.SetActive(false);
        UpdateView();
        GameGUIManager.Instance.OrNone()?.UpdateShops();
    }

    /// <summary>A lock that is about to open does so, even if the player moves on to another card: it would stay shut for good.</summary>
    private void Block()
    {
        if (currentItems.Any(static card => ((SkinShopViewItem)card).IsBeingUnveiled))
            return;
        StopRoutine(_unlockCor);
        _unlockCor = StartRoutine(BlockForAWhile());
    }

    private IEnumerator<Wait> BlockForAWhile()
    {
        blocker.SetActive(true);
        yield return Wait.RealSeconds(UnlockTime);
        blocker.SetActive(false);
    }
}
