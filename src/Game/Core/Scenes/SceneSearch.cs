namespace Korvath;

public static partial class AppUtilities
{
    /// <summary>Every component of a class in the active scene, also on hidden objects.</summary>
    public static List<T> FindObjectsOfTypeAll<T>() where T : Component =>
        [.. Host.Current.Scenes.Active.Roots.SelectMany(static root => root.GetComponentsBelow<T>(withHidden: true))];
}
