using Engine.Scenes;

namespace Engine.Content;

/// <summary>Finds elements by name, nearest level first.</summary>
internal static class ElementSearch
{
    /// <summary>The elements of a name on the nearest level below that has any. The insides of copied prefabs and templates are closed.</summary>
    public static List<GameObject> Nearest(IEnumerable<Transform> level, Func<GameObject, bool> isWanted, bool isOpen = false)
    {
        var present = level.ToList();
        while (present.Count > 0)
        {
            var found = present.Select(place => place.GameObject).Where(isWanted).ToList();
            if (found.Count > 0)
                return found;
            present = present.Where(place => isOpen || !place.GameObject.IsClosed).SelectMany(place => place.Children).ToList();
        }
        return [];
    }

    /// <summary>All entries of a list below an element, in the order of the file.</summary>
    public static void CollectEntries(GameObject above, string name, List<GameObject> found)
    {
        foreach (var child in above.Transform.Children)
        {
            if (child.GameObject.IsListEntry && child.GameObject.Name == name)
                found.Add(child.GameObject);
            if (!child.GameObject.IsClosed)
                CollectEntries(child.GameObject, name, found);
        }
    }

    /// <summary>An element below by a path such as "lamp/bulb", also inside copied prefabs.</summary>
    public static GameObject? Inside(GameObject above, string path)
    {
        GameObject? at = above;
        foreach (var name in path.Split('/'))
        {
            at = Nearest(at.Transform.Children, item => item.Name == name, isOpen: true).FirstOrDefault();
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>What "#name" or "#name/inner" means for an element: the nearest one below it, else below those above it.</summary>
    public static GameObject? ByReference(string path, GameObject from, IReadOnlyList<GameObject> roots)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        var found = First(from, name, roots);
        return found is null || slash < 0 ? found : Inside(found, path[(slash + 1)..]);
    }

    private static GameObject? First(GameObject from, string name, IReadOnlyList<GameObject> roots)
    {
        for (var above = from.Transform; above is not null; above = above.Parent)
        {
            if (above.GameObject.Name == name)
                return above.GameObject;
            if (Nearest(above.Children, item => item.Name == name).FirstOrDefault() is { } found)
                return found;
        }
        return Nearest(roots.Select(root => root.Transform), item => item.Name == name).FirstOrDefault();
    }
}
