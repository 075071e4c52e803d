using Engine.Content;

namespace Korvath;

/// <summary>The names of places that tutorials lead to. The content check looks whether a <see cref="TutorialObject"/> bears them.</summary>
public static class TutorialPlaces
{
    public const string MainPortal = nameof(MainPortal);
    public const string SecretTutorialLever = nameof(SecretTutorialLever);

    private sealed class AskedPlacesCheck : IContentCheck
    {
        public void Check(ContentStore content) => AuthoredNames.Check(typeof(TutorialPlaces), AuthoredNames.OfPlaces(content), content);
    }
}
