using System.Reflection;

namespace Korvath;

/// <summary>Managers that stand nowhere: whoever asks for one by its Instance gets none, and what it should do doesn't happen.</summary>
internal sealed class ManagerCheck : IContentCheck
{
    /// <summary>Spare, or made when first asked for.</summary>
    private static readonly Type[] Unplaced = [typeof(Localization), typeof(DLC_Controller), typeof(CinematicCutsceneManager), typeof(LoadTextureManager)];

    public void Check(ContentStore content)
    {
        var placed = AuthoredNames.OfClasses(content);
        if (!placed.Contains(nameof(GameplayManager))) // this isn't the game's content
            return;
        foreach (var manager in typeof(GameplayManager).Assembly.GetTypes().Where(IsAskedFor).Except(Unplaced))
            if (!placed.Contains(manager.Name))
                content.Report(new ContentFault($"{manager.Name}.cs", 1, "no prefab or scene holds it, so nobody finds it: see prefabs/managers"));
    }

    private static bool IsAskedFor(Type type) =>
        !type.IsAbstract && type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.PropertyType == type;
}
