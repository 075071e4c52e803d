using Engine.Content;

namespace Korvath;

/// <summary>The ids by which code finds elements of HUD and windows. The content check looks whether somebody bears them.</summary>
public static class ElementIds
{
    public const string MedkitButton = nameof(MedkitButton);

    private sealed class AskedIdsCheck : IContentCheck
    {
        public void Check(ContentStore content) => AuthoredNames.Check(typeof(ElementIds), AuthoredNames.OfElements(content), content);
    }
}

/// <summary>A field that holds ids of elements.</summary>
public sealed class ElementIdAttribute : KeyAttribute
{
    public override string Kind => "element with the id";

    public override bool IsKnown(string key, ContentStore content) => AuthoredNames.OfElements(content).Contains(key);
}
