namespace Korvath;

/// <summary>What an offer adds to a pack that is bought through it. It is noted from the press on until the pack comes, which may be at the next start,
/// or its purchase ends without payment.</summary>
[Record]
public class OfferPromise
{
    public IAPConstantType product;
    public int money;

    /// <summary>The mega hot offer has made it, otherwise the hot one.</summary>
    public bool isMega;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static List<OfferPromise> Noted
    {
        get => Store.OfferPromises.Value is { Length: > 0 } text ? JsonHelper.FromJsonList<OfferPromise>(text) : [];
        set => Store.OfferPromises.Value = JsonHelper.ToJson(value);
    }

    /// <summary>The pack has come: what was promised with it, if anything was.</summary>
    public static OfferPromise? Take(IAPConstantType product)
    {
        var noted = Noted;
        if (noted.FindLast(promise => promise.product == product) is not { } last)
            return null;
        noted.Remove(last);
        Noted = noted;
        return last;
    }

    /// <summary>The program ended while the store asked: only what is paid keeps its promise.</summary>
    public static void KeepThoseOf(List<IAPConstantType> paid)
    {
        if (Store.PromisedProduct.Value != 0)
            TakeOver();
        Noted = Noted.FindAll(promise => paid.Remove(promise.product));
    }

    public void Note() => Noted = [.. Noted, this];

    /// <summary>An earlier version knew one promise at a time.</summary>
    private static void TakeOver()
    {
        new OfferPromise
        {
            product = (IAPConstantType)Store.PromisedProduct.Value,
            money = Store.PromisedMoney.Value,
            isMega = Store.IsMegaHotOfferPurchasePending.Value,
        }.Note();
        Store.PromisedProduct.Value = Store.PromisedMoney.Value = 0;
        Store.IsHotOfferPurchasePending.Value = Store.IsMegaHotOfferPurchasePending.Value = false;
    }
}
