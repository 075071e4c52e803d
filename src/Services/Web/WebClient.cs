using Engine.Scenes;

namespace Services.Web;

/// <summary>The one client behind all requests of the game.</summary>
public sealed class WebClient(HttpMessageHandler handler) : IWeb, IDisposable
{
    private readonly HttpClient _client = new(handler);

    public void Dispose() => _client.Dispose();

    public async Task<WebAnswer> Get(string address, int mostBytes, CancellationToken cancelled = default)
    {
        await Wait.Frame;
        try
        {
            using var response = await _client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, cancelled);
            var status = (int)response.StatusCode;
            var error = response.IsSuccessStatusCode ? "" : $"HTTP/1.1 {status} {response.ReasonPhrase}";
            return new WebAnswer(status, await Read(response.Content, mostBytes, cancelled), DateOf(response), error);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException or UriFormatException)
        {
            return new WebAnswer(0, [], Error: error.Message);
        }
    }

    /// <summary>As it was sent, also where it is no date.</summary>
    private static string? DateOf(HttpResponseMessage response) =>
        response.Headers.NonValidated.TryGetValues("Date", out var values) ? values.ToString() : null;

    private static async Task<byte[]> Read(HttpContent content, int mostBytes, CancellationToken cancelled)
    {
        await using var stream = await content.ReadAsStreamAsync(cancelled);
        var body = new MemoryStream();
        var part = new byte[Math.Min(mostBytes, 16 << 10)];
        while (body.Length < mostBytes)
        {
            var count = await stream.ReadAsync(part.AsMemory(0, (int)Math.Min(part.Length, mostBytes - body.Length)), cancelled);
            if (count == 0)
                break;
            body.Write(part, 0, count);
        }
        return body.ToArray();
    }
}
