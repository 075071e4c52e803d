using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Finds the element under a point of the screen: the one drawn last on the topmost canvas among those that take touches.</summary>
internal static class TouchSearch
{
    public static GameObject? Find(IReadOnlyList<Canvas> canvases, Vector2 point, out Canvas? canvas)
    {
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            canvas = canvases[i];
            if (canvas.IsDrawn && IsReachable(canvas.Transform.Parent, point) && Find(canvas.Transform, point, isRoot: true) is { } found)
                return found;
        }
        canvas = null;
        return null;
    }

    /// <summary>Whether groups and clips around leave this point touchable; a canvas inside another asks, too.</summary>
    public static bool IsReachable(Transform? above, Vector2 point)
    {
        for (; above is not null; above = above.Parent)
            foreach (var component in above.GameObject.ComponentList)
                if (LetsThrough(component, point))
                    return false;
        return true;
    }

    private static GameObject? Find(Transform at, Vector2 point, bool isRoot = false)
    {
        var item = at.GameObject;
        if (!item.IsActive || item.IsDoomed)
            return null;
        foreach (var component in item.ComponentList)
            if (LetsThrough(component, point) || component is Canvas && !isRoot)
                return null;

        for (var i = at.ChildCount - 1; i >= 0; i--)
            if (Find(at[i], point) is { } found)
                return found;
        return at is RectTransform rect && IsHit(rect, point) ? item : null;
    }

    private static bool LetsThrough(Component component, Vector2 point) => component.Enabled && component switch
    {
        AlphaGroup group => !group.BlocksTouches || group.Alpha == 0,
        Cutout cutout => !cutout.Rect.Contains(point),
        _ => false,
    };

    private static bool IsHit(RectTransform rect, Vector2 point)
    {
        var components = rect.GameObject.ComponentList;
        Graphic? taken = null;
        foreach (var component in components)
            if (component is Graphic { Enabled: true, TakesTouches: true } graphic)
                taken = graphic;
        if (taken is null || !rect.TryFindPoint(point, out var inside) || !rect.Area.Contains(inside) || !taken.IsHit(inside))
            return false;
        foreach (var component in components)
            if (component is ITouchFilter filter && component.Enabled && !filter.TakesTouch(point))
                return false;
        return true;
    }
}
