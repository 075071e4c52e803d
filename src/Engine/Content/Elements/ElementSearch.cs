using Engine.Scenes;

namespace Engine.Content;

/// <summary>Finds elements by name, nearest level first.</summary>
internal static class ElementSearch
{
    /// <summary>The elements wanted on the nearest level below that has any. The insides of copied prefabs and templates are closed.</summary>
    public static List<GameObject> Nearest<TWanted>(IReadOnlyList<Transform> top, TWanted wanted, bool isOpen = false) where TWanted : IWanted
    {
        var found = new List<GameObject>();
        List<Transform>? spare = null;
        for (var level = top; level.Count > 0;)
        {
            var below = spare ?? [];
            below.Clear();
            for (var i = 0; i < level.Count; i++)
            {
                var item = level[i].GameObject;
                if (wanted.Fits(item))
                    found.Add(item);
                else if (isOpen || !item.IsClosed)
                    below.AddRange(item.Transform.ChildList);
            }
            if (found.Count > 0)
                return found;
            spare = level == top ? null : (List<Transform>)level;
            level = below;
        }
        return found;
    }

    /// <summary>All entries of a list below an element, in the order of the file.</summary>
    public static void CollectEntries(GameObject above, string name, List<GameObject> found)
    {
        foreach (var child in above.Transform.ChildList)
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
            at = Nearest(at.Transform.ChildList, new Named(name), isOpen: true).FirstOrDefault();
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>What "#name" or "#name/inner" means for an element: itself or the nearest one below, else the same for those above it.</summary>
    public static GameObject? ByReference(string path, GameObject from, IReadOnlyList<GameObject> roots)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        var found = First(from, new Named(name), roots);
        return found is null || slash < 0 ? found : Inside(found, path[(slash + 1)..]);
    }

    private static GameObject? First(GameObject from, Named wanted, IReadOnlyList<GameObject> roots)
    {
        for (var above = from.Transform; above is not null; above = above.Parent)
        {
            if (wanted.Fits(above.GameObject))
                return above.GameObject;
            if (Nearest(above.ChildList, wanted).FirstOrDefault() is { } found)
                return found;
        }
        foreach (var root in roots)
            if (wanted.Fits(root))
                return root;
        foreach (var root in roots)
            if (!root.IsClosed && Nearest(root.Transform.ChildList, wanted).FirstOrDefault() is { } found)
                return found;
        return null;
    }

    public interface IWanted
    {
        bool Fits(GameObject item);
    }

    public readonly struct Named(string name) : IWanted
    {
        public bool Fits(GameObject item) => item.Name == name;
    }
}
