using System.Text;

namespace Services.Web;

/// <summary>What came back. Without an answer of the other side the status is 0 and the error says why.</summary>
public sealed record WebAnswer(int Status, byte[] Body, string? Date = null, string Error = "")
{
    public bool IsSuccess => Status is >= 200 and < 300 && Error.Length == 0;

    /// <summary>Somebody answered, if only with the page of an error.</summary>
    public bool IsFromOnline => Body.Length > 0 || IsSuccess;

    public string Text => Encoding.UTF8.GetString(Body).TrimStart('\uFEFF');
}
