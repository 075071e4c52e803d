namespace Services.Web;

/// <summary>Fetches pages and files from other machines.</summary>
public interface IWeb
{
    /// <summary>At most the given number of bytes from an address. Answers in a later frame; failures are answers too.</summary>
    Task<WebAnswer> Get(string address, int mostBytes, CancellationToken cancelled = default);

    /// <summary>Fetches an address into a file, in the background and however long it takes; it gives up after 30 s without data.
    /// Only after a success the file is whole. The progress, from 0 to 1, is told from another thread.</summary>
    Task<WebAnswer> Download(string address, string file, long mostBytes, Action<float>? progress = null, CancellationToken cancelled = default);
}
