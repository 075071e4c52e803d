namespace Korvath;

/// <summary>The interface's languages and the one in use.</summary>
public static partial class MultiLanguages
{
    /// <summary>Code of the present language, such as "en".</summary>
    public static string CurrentLanguageCode { get; private set; } = "en";
}
