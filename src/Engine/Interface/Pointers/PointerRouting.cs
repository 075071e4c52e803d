using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

internal enum PointerKind
{
    Press,
    Release,
    Click,
    BeginDrag,
    Drag,
    EndDrag,
}

/// <summary>Finds who hears an event of a kind, and hands it over.</summary>
internal static class PointerRouting
{
    /// <summary>The element or the nearest one above it with a receiver. A group that can't be used swallows all but drags, which pass to what is around it.</summary>
    public static GameObject? FindReceiver(GameObject? from, PointerKind kind)
    {
        for (var level = from?.Transform; level is not null; level = level.Parent)
        {
            if (!Hears(level.GameObject, kind))
                continue;
            if (IsInteractable(level))
                return level.GameObject;
            if (kind < PointerKind.BeginDrag)
                return null;
        }
        return null;
    }

    /// <summary>Whoever hears any part of a drag.</summary>
    public static GameObject? FindDragged(GameObject? from)
    {
        for (var level = from?.Transform; level is not null; level = level.Parent)
            if (IsInteractable(level)
                && (Hears(level.GameObject, PointerKind.Drag) || Hears(level.GameObject, PointerKind.BeginDrag) || Hears(level.GameObject, PointerKind.EndDrag)))
                return level.GameObject;
        return null;
    }

    /// <summary>All groups above agree that it can be used.</summary>
    public static bool IsInteractable(Transform at)
    {
        for (var level = at; level is not null; level = level.Parent)
            if (level.GameObject.GetComponent<AlphaGroup>() is { Enabled: true, Interactable: false })
                return false;
        return true;
    }

    /// <summary>Receivers that are added meanwhile hear the next event.</summary>
    public static void Send(GameObject? receiver, PointerKind kind, PointerEvent pointer)
    {
        if (!receiver.Exists())
            return;
        pointer.IsUsed = false;
        var components = receiver.ComponentList;
        for (int i = 0, count = components.Count; i < count; i++)
        {
            // What is being destroyed still hears that the pointer has left it.
            if (!components[i].Enabled || components[i].IsDoomed && kind != PointerKind.Release)
                continue;
            try
            {
                Call(components[i], kind, pointer);
            }
            catch (Exception error)
            {
                Log.Exception(error, components[i]);
            }
        }
    }

    private static bool Hears(GameObject item, PointerKind kind)
    {
        foreach (var component in item.ComponentList)
            if (component is { Enabled: true, IsDoomed: false } && Hears(component, kind))
                return true;
        return false;
    }

    private static bool Hears(Component component, PointerKind kind) => kind switch
    {
        _ when component is PointerEntries entries => entries.Of(kind).ListenerCount > 0,
        PointerKind.Press => component is IPressReceiver,
        PointerKind.Release => component is IReleaseReceiver,
        PointerKind.Click => component is IClickReceiver,
        PointerKind.BeginDrag => component is IBeginDragReceiver,
        PointerKind.Drag => component is IDragReceiver,
        _ => component is IEndDragReceiver,
    };

    private static void Call(Component component, PointerKind kind, PointerEvent pointer)
    {
        if (component is PointerEntries entries)
        {
            entries.Of(kind).Raise(pointer);
            return;
        }
        switch (kind)
        {
            case PointerKind.Press:
                (component as IPressReceiver)?.OnPointerPress(pointer);
                break;
            case PointerKind.Release:
                (component as IReleaseReceiver)?.OnPointerRelease(pointer);
                break;
            case PointerKind.Click:
                (component as IClickReceiver)?.OnPointerClick(pointer);
                break;
            case PointerKind.BeginDrag:
                (component as IBeginDragReceiver)?.OnBeginDrag(pointer);
                break;
            case PointerKind.Drag:
                (component as IDragReceiver)?.OnDrag(pointer);
                break;
            default:
                (component as IEndDragReceiver)?.OnEndDrag(pointer);
                break;
        }
    }
}
