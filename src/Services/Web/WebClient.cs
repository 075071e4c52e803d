using Engine.Platform;
using Engine.Scenes;

namespace Services.Web;

/// <summary>The one client behind all requests of the game.</summary>
public sealed class WebClient(HttpMessageHandler handler, TimeSpan? timeForPart = null) : IWeb, IDisposable
{
    /// <summary>So many bytes must come in so much time: a server that hardly answers would hold up all that others have to give.</summary>
    private const int LeastPart = 16 << 10;
    private readonly TimeSpan _timeForPart = timeForPart ?? TimeSpan.FromSeconds(30);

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
        catch (Exception error) when (IsFailure(error))
        {
            return new WebAnswer(0, [], Error: error.Message);
        }
    }

    public async Task<WebAnswer> Download(string address, string file, long mostBytes, Action<float>? progress, CancellationToken cancelled)
    {
        await Wait.Frame;
        Task<WebAnswer> Fetch() => Transfer(address, file, mostBytes, progress, cancelled);
        return await (Host.Current.IsStepped ? Fetch() : Task.Run(Fetch));
    }

    private static bool IsFailure(Exception error) => error is HttpRequestException or IOException or OperationCanceledException
        or InvalidOperationException or UriFormatException or UnauthorizedAccessException;

    private async Task<WebAnswer> Transfer(string address, string file, long mostBytes, Action<float>? progress, CancellationToken cancelled)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        patience.CancelAfter(_timeForPart);
        try
        {
            using var response = await _client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            var status = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode)
                return new WebAnswer(status, [], Error: $"HTTP/1.1 {status} {response.ReasonPhrase}");
            await using var body = await response.Content.ReadAsStreamAsync(patience.Token);
            using var written = File.Create(file); // closed in the background it would take a frame more or less
            var (whole, part, enough) = (response.Content.Headers.ContentLength, new byte[64 << 10], LeastPart);
            while (await body.ReadAsync(part, patience.Token) is > 0 and var count)
            {
                written.Write(part, 0, count);
                if (written.Length >= enough)
                {
                    patience.CancelAfter(_timeForPart);
                    enough = (int)written.Length + LeastPart;
                }
                if (written.Length > mostBytes)
                    throw new IOException($"there are more than {mostBytes} bytes");
                progress?.Invoke(whole > 0 ? Math.Min(1, written.Length / (float)whole) : 0);
            }
            return whole is null || written.Length == whole ? new WebAnswer(status, []) : throw new IOException("the connection has ended too early");
        }
        catch (Exception error) when (IsFailure(error))
        {
            return new WebAnswer(0, [], Error: patience.IsCancellationRequested && !cancelled.IsCancellationRequested ? "too little came in too long a time" : error.Message);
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
