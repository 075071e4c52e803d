using Engine.Platform;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class MagazineTests : IDisposable
{
    private readonly Host _host = TestHost.Start();
    private readonly Store _store = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(-1, null, 10, 10)] // new: two magazines
    [InlineData(4, 3, 7, 0)]
    [InlineData(99, 99, 10, 50)]
    public void It_begins_with_what_it_had_as_far_as_that_fits(int loaded, int? reserve, int expected, int left)
    {
        (_store.Loaded, _store.Reserve) = (loaded, reserve);
        Gun().Begin();
        Assert.Equal((expected, left), (_store.Loaded, _store.Reserve));
    }

    [Theory]
    [InlineData(5, 10, 15, 1, 10, 25)]
    [InlineData(5, 10, 35, 1, 10, 40)] // no more than fits
    [InlineData(5, 10, 45, 1, 10, 45)] // nor does it lose anything
    [InlineData(1, 0, 0, 3, 10, 0)] // a single load has no reserve
    public void What_is_found_goes_into_the_reserve(int magazines, int loaded, int reserve, int count, int expected, int left)
    {
        (_store.Loaded, _store.Reserve) = (loaded, reserve);
        Gun(magazines).Add(count);
        Assert.Equal((expected, left), (_store.Loaded, _store.Reserve));
    }

    /// <summary>Found cartridges may be more than one load.</summary>
    [Fact]
    public void What_never_reloads_has_all_in_its_magazine()
    {
        (_store.Loaded, _store.Reserve) = (14, 9);
        new Magazine(new WeaponItemData { weaponClass = WeaponItemClass.Minigun, maxAmmoInMag = 10, maxUnit = 1 }, () => _store).Begin();
        Assert.Equal((23, 0), (_store.Loaded, _store.Reserve));
    }

    private Magazine Gun(int magazines = 5) => new(new WeaponItemData { maxAmmoInMag = 10, maxUnit = magazines, maxUnitStart = 2 }, () => _store);

    private sealed class Store : ICartridgeStore
    {
        public int Loaded { get; set; }

        public int? Reserve { get; set; }
    }
}
