namespace Korvath;

/// <summary>Prepares language and device when the game starts.</summary>
public class GameplaySettings : Component
{
    protected override void OnCreated() => MultiLanguages.InitializeLanguage();
}
