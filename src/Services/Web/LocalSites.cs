using System.Net;
using Engine.Content;
using Engine.Platform;

namespace Services.Web;

/// <summary>Answers for hosts under ".invalid", which no network knows, from the content's folder "server"; all others are asked over the network.
/// A folder that looks like a content root is sent as one archive. Without a connection all of them fail alike.</summary>
public sealed class LocalSites(ContentStore content, Func<bool> isConnected) : DelegatingHandler(new SocketsHttpHandler())
{
    private const string Ending = ".invalid";

    public static bool Serves(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Host.EndsWith(Ending, StringComparison.OrdinalIgnoreCase);

    /// <summary>The file behind an address of a local site, or none; only files of the content are known, whatever the path says.</summary>
    public static string? Find(string address, ContentStore content) =>
        Serves(address) && new Uri(address) is var uri ? content.Find($"server/{uri.Host}{Uri.UnescapeDataString(uri.AbsolutePath)}") : null;

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (!isConnected())
            throw new HttpRequestException("there is no connection");
        return request.RequestUri is { } address && Serves(address.AbsoluteUri)
            ? Task.FromResult(Answer(address))
            : base.SendAsync(request, cancellationToken);
    }

    private HttpResponseMessage Answer(Uri address)
    {
        var body = address.AbsolutePath == "/" ? "ok"u8.ToArray() : Find(address.AbsoluteUri, content) is { } file ? File.ReadAllBytes(file) : Pack(address);
        var response = new HttpResponseMessage(body is null ? HttpStatusCode.NotFound : HttpStatusCode.OK) { Content = new ByteArrayContent(body ?? []) };
        response.Headers.Date = new DateTimeOffset(Device.UtcNow);
        return response;
    }

    private byte[]? Pack(Uri address)
    {
        var folder = $"server/{address.Host}{Uri.UnescapeDataString(address.AbsolutePath)}".TrimEnd('/');
        var files = content.FilesIn(folder).Select(file => (Path: file[(folder.Length + 1)..], File: content.Find(file)!)).ToArray();
        return BundleFiles.AreContent([.. files.Select(static file => file.Path)]) ? BundleFiles.Pack(files) : null;
    }
}
