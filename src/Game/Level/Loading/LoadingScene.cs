namespace Korvath;

/// <summary>Takes the player from scene to scene behind the loading picture.</summary>
public partial class LoadingScene : Component
{
    public static LoadingScene? Instance => SceneInstance<LoadingScene>.Get();

    /// <summary>Goes to a scene, after an ad if one is wanted.</summary>
    public void LoadScene(string sceneName, bool needAd) => Host.Current.Scenes.Load(sceneName);
}
