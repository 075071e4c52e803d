/*
 * Keeps one list per class, ordered by Serial, and files a component under its own class and each
 * base class short of Component. Add and Remove walk that chain and find the place in each list by
 * binary search, while First and All read a list directly. A component needs its Serial before Add
 * and must keep it until Remove, or the search misses it.
 */
namespace Engine.Scenes;

/// <summary>The active components by class and base class, so that a search costs a look-up.</summary>
internal sealed class ComponentIndex
{
    private static readonly Dictionary<Type, Type[]> Lineages = [];

    private readonly Dictionary<Type, List<Component>> _byType = [];

    public void Add(Component component)
    {
        foreach (var type in Lineage(component.GetType()))
        {
            if (!_byType.TryGetValue(type, out var list))
                _byType[type] = list = [];
            Insert(list, component);
        }
    }

    public void Remove(Component component)
    {
        foreach (var type in Lineage(component.GetType()))
            if (_byType.TryGetValue(type, out var list) && Place(list, component.Serial) is >= 0 and var place)
                list.RemoveAt(place);
    }

    public T? First<T>() where T : Component => _byType.TryGetValue(typeof(T), out var list) && list.Count > 0 ? (T)list[0] : null;

    public IReadOnlyList<Component> All(Type type)
    {
        // The empty list is stored too, so a caller who asked before the first Add sees later
        // components appear in it.
        if (!_byType.TryGetValue(type, out var list))
            _byType[type] = list = [];
        return list;
    }

    /// <summary>The place of a serial number in an ordered list, or the complement of where it belongs.</summary>
    internal static int Place(List<Component> list, int serial)
    {
        int low = 0, high = list.Count - 1;
        // The newest serial goes to the end without a search. Otherwise, with serials 3, 5, 9 and
        // 7 wanted, low ends at 2 and ~2 = -3 comes back, which Insert turns into place 2 again.
        if (high >= 0 && list[high].Serial < serial)
            return ~list.Count;
        while (low <= high)
        {
            var middle = (low + high) >> 1;
            var found = list[middle].Serial;
            if (found == serial)
                return middle;
            if (found < serial)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return ~low;
    }

    private static void Insert(List<Component> list, Component component)
    {
        var place = Place(list, component.Serial);
        if (place < 0)
            list.Insert(~place, component);
    }

    private static Type[] Lineage(Type type)
    {
        if (Lineages.TryGetValue(type, out var known))
            return known;
        var lineage = new List<Type>();
        for (var level = type; level is not null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
            lineage.Add(level);
        return Lineages[type] = lineage.ToArray();
    }
}
