using System.Net;
using Engine.Content;
using Engine.Platform;

namespace Services.Web;

/// <summary>Answers for hosts under ".invalid", which no network knows, from the content's folder "server"; all others are asked over the network.</summary>
public sealed class LocalSites(ContentStore content) : DelegatingHandler(new SocketsHttpHandler())
{
    private const string Ending = ".invalid";

    public static bool Serves(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Host.EndsWith(Ending, StringComparison.OrdinalIgnoreCase);

    /// <summary>The file behind an address of a local site, or none; only files of the content are known, whatever the path says.</summary>
    public static string? Find(string address, ContentStore content) =>
        Serves(address) && new Uri(address) is var uri ? content.Find($"server/{uri.Host}{Uri.UnescapeDataString(uri.AbsolutePath)}") : null;

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        request.RequestUri is { } address && Serves(address.AbsoluteUri)
            ? Task.FromResult(Answer(address))
            : base.SendAsync(request, cancellationToken);

    private HttpResponseMessage Answer(Uri address)
    {
        var body = address.AbsolutePath == "/" ? "ok"u8.ToArray() : Find(address.AbsoluteUri, content) is { } file ? File.ReadAllBytes(file) : null;
        var response = new HttpResponseMessage(body is null ? HttpStatusCode.NotFound : HttpStatusCode.OK) { Content = new ByteArrayContent(body ?? []) };
        response.Headers.Date = new DateTimeOffset(Device.UtcNow);
        return response;
    }
}
