using System.Globalization;
using Services.Store;

namespace Korvath;

/// <summary>All products, with what the practice store takes for them.</summary>
public class StoreCatalogue : DataAsset
{
    public List<StoreItem> products = [];

    public StoreItem? Find(string id) => products.Find(product => product.id == id);

    public StoreItem? Find(IAPConstantType type) => products.Find(product => product.type == type);

    public class StoreItem
    {
        public IAPConstantType type;

        /// <summary>By which the store knows it.</summary>
        public string id = "";

        /// <summary>For the reports.</summary>
        public string name = "";

        /// <summary>Such as 4.99.</summary>
        public string price = "";

        /// <summary>Nobody needs two.</summary>
        public bool isOnce;

        public decimal Price => decimal.TryParse(price, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var amount) ? amount : 0;

        public StoreProduct ToProduct() => new(id, Price, isOnce);
    }
}
