/*
 * Runs ContentCheck over a small content folder built for each case and compares the one fault it
 * finds with the expected beginning. The folder starts out faultless, with a catalogue of two
 * products, the content of one of them and a pack of gears. The case's file then adds what is sold
 * as the other product, or goes to the catalogue's own path.
 */
using Engine.Content;
using Korvath;
using Tests.Content;

namespace Tests.Offers;

public sealed class StoreCheckTests
{
    /// <summary>Somebody pays, and gets nothing or something else.</summary>
    [Theory]
    [InlineData("<WeaponKitOfferData productConstant='SuperPack' contents='Gears'/>", null)]
    [InlineData("<WeaponKitOfferData productConstant='SuperPack'/>", "contents: whoever buys it gets nothing")]
    [InlineData("<WeaponKitOfferData productConstant='SuperPack' contents='Few'/>", "count: a pack with it brings nothing")]
    [InlineData("<InAppMoneyData productConstant='SuperPack' moneyCount='0'/>", "whoever buys it gets nothing: say how much it holds")]
    [InlineData("<WeaponKitOfferData productConstant='MoneyPack_01' contents='Gears'/>", "'Money' is sold as MoneyPack_01, too")]
    [InlineData("<StoreCatalogue><products type='MoneyPack_02' id='money' price='1'/><products type='MoneyPack_01' id='money' price='1'/></StoreCatalogue>", "products: two are called MoneyPack_01 or 'money'")]
    public void What_is_paid_brings_what_it_says(string file, string? fault)
    {
        _ = typeof(StoreCatalogue).Assembly; // its classes must be known
        using var content = new ContentFolder()
            .Add("data/StoreCatalogue.xml", "<StoreCatalogue><products type='MoneyPack_01' id='money' price='1'/><products type='SuperPack' id='super' price='1'/></StoreCatalogue>")
            .Add("data/Money.xml", "<InAppMoneyData productConstant='MoneyPack_01' moneyCount='5'/>")
            .Add("data/Gears.xml", "<OfferItemAsset type='Detail' count='5'/>")
            .Add(file.StartsWith("<Store", StringComparison.Ordinal) ? "data/StoreCatalogue.xml" : "data/Sold.xml", file);
        // Few.xml names no count, so it goes in only for the case that expects this complaint.
        if (fault?.StartsWith("count", StringComparison.Ordinal) == true)
            content.Add("data/Few.xml", "<OfferItemAsset type='Detail'/>");
        // "nothing" stands for no fault on both sides. SingleOrDefault throws on a second fault,
        // so a case may cause one at most.
        Assert.StartsWith(fault ?? "nothing", ContentCheck.Run([content.Root]).Select(static found => found.Text).SingleOrDefault() ?? "nothing");
    }
}
