using Engine.Platform;

namespace Tests.Platform;

public sealed class DeviceTests : IDisposable
{
    private readonly List<string> _opened = [];

    public DeviceTests() => Device.AddressOpener = address => _opened.Add(address.AbsoluteUri);

    public void Dispose() => Device.AddressOpener = null;

    [Theory]
    [InlineData("https://example.org/terms.html?a=1", "https://example.org/terms.html?a=1")]
    [InlineData("mailto:help@example.org?subject=A B&body=x\ny", "mailto:help@example.org?subject=A%20B&body=x%0Ay")]
    [InlineData("file:///usr/bin/sh", null)]
    [InlineData("steam://run/1", null)]
    [InlineData("/usr/bin/sh", null)]
    [InlineData("--help", null)]
    public void Only_pages_and_mails_are_opened(string address, string? opened)
    {
        Assert.Equal(opened is not null, Device.OpenAddress(address));
        Assert.Equal(opened is null ? [] : [opened], _opened);
    }
}
