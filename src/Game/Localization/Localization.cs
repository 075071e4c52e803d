namespace Korvath;

/// <summary>Texts by key in the present language.</summary>
public partial class Localization : Component
{
    /// <summary>The text of a key; none where the table lacks it.</summary>
    public static string? GetText(string key) => null;
}
