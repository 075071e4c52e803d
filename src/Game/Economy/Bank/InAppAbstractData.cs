namespace Korvath;

/// <summary>A pack of the bank.</summary>
public abstract class InAppAbstractData : DataAsset
{
    public int id;
    public string productIconSpriteName = "";

    /// <summary>It costs a video, not money.</summary>
    public bool isAdvertisementPurchase;

    /// <summary>Seconds until such a pack can be taken again.</summary>
    public int adVipCulldownSeconds = 3600;

    /// <summary>Where it is kept when it was taken last.</summary>
    public string timerKey = "";

    /// <summary>Below 1 it can be taken.</summary>
    public float SecondsLeft => ButtonItemCGWithTimer.GetOffsetTimer(timerKey, adVipCulldownSeconds);

    /// <summary>Gives a pack that costs nothing. Those that cost money need a store, and there is none yet.</summary>
    public void MakePurchase(bool isSale)
    {
        if (!isAdvertisementPurchase)
            return;
        OnAdvertisementPurchase();
        GameGUIManager.Instance.OrNone()?.UpdateShops();
    }

    protected abstract void OnAdvertisementPurchase();
}
