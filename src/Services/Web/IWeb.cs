namespace Services.Web;

/// <summary>Fetches pages and files from other machines.</summary>
public interface IWeb
{
    /// <summary>At most the given number of bytes from an address. Answers in a later frame; failures are answers too.</summary>
    Task<WebAnswer> Get(string address, int mostBytes, CancellationToken cancelled = default);
}
