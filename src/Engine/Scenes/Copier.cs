using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Engine.Content;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Copies trees of objects with the present values of their authored fields; references inside the tree point into the copy.</summary>
internal static class Copier
{
    public static GameObject Copy(GameObject original, Transform? parent, Vector3? position, Quaternion? rotation)
    {
        var copy = CopyDetached(original);
        var scene = parent is null ? Host.Current.Scenes.Active : parent.GameObject.Scene;
        if (parent is not null)
            copy.Transform.Link(parent);
        Lifecycle.SetScene(copy, scene);
        if (parent is null)
            scene!.RootList.Add(copy.Transform);
        if (position is { } place)
            copy.Transform.Place(place, rotation ?? Quaternion.Identity);
        if (scene is not null)
            Lifecycle.Awaken(copy);
        return copy;
    }

    /// <summary>A copy outside all scenes, in which no hook has run.</summary>
    public static GameObject CopyDetached(GameObject original)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(original, twins);
        foreach (var (from, to) in twins.ToArray())
            if (from is Component component)
                CopyFields(component, to, twins);
        return copy;
    }

    private static GameObject CopyTree(GameObject original, Dictionary<object, object> twins)
    {
        var transform = (Transform)Activator.CreateInstance(original.Transform.GetType())!;
        var copy = new GameObject(original.Name, transform) 
        {
            Tag = original.Tag,
            Layer = original.Layer,
            Element = original.Element,
            IsClosed = original.IsClosed,
            IsListEntry = original.IsListEntry,
        };
        if (!original.ActiveSelf)
            copy.SetActive(false);
        transform.CopyPlace(original.Transform);
        twins[original] = copy;
        twins[original.Transform] = transform;

        foreach (var component in original.ComponentList)
        {
            if (component is Transform || component.IsDoomed)
                continue;
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Enabled = component.Enabled;
            copy.AddComponent(twin);
            twins[component] = twin;
        }
        foreach (var child in original.Transform.ChildList)
            if (!child.IsDoomed)
                CopyTree(child.GameObject, twins).Transform.Link(transform);
        return copy;
    }

    /// <summary>Takes over all shared fields of one object into another of the same class.</summary>
    public static void CopyFields(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var field in FieldSet.Of(from.GetType()))
        {
            if (!field.FieldType.IsAssignableTo(typeof(IBindings)))
                field.SetValue(to, CopyValue(field.GetValue(from), field, to, twins));
        }
        foreach (var field in FieldSet.EventsOf(from.GetType()))
            (field.GetValue(from) as IBindings)?.CopyTo(field.GetValue(to), twins);
    }

    private static object? CopyValue(object? value, FieldInfo field, object to, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string or DataAsset or ValueType:
                return value is ValueType && HasReferences(value.GetType()) ? CopyPlain(value, twins) : value;
            case EngineObject:
                return twins.GetValueOrDefault(value, value);
            case Delegate:
                return field.GetValue(to);
            case not null when ContentValue.IsNamed(value.GetType()):
                return value;
            default:
                return CopyPlain(value, twins) ?? field.GetValue(to);
        }
    }

    private static object? CopyPlain(object value, Dictionary<object, object> twins)
    {
        if (twins.TryGetValue(value, out var known))
            return known;
        var type = value.GetType();
        switch (value)
        {
            case string or DataAsset:
                return value;
            case EngineObject:
                return value;
            case Array array:
                var items = (Array)array.Clone();
                twins[value] = items;
                if (!type.GetElementType()!.IsPrimitive)
                    for (var i = 0; i < items.Length; i++)
                        items.SetValue(CopyItem(items.GetValue(i), twins), i);
                return items;
            case IList list when type.IsGenericType:
                var copies = (IList)Activator.CreateInstance(type)!;
                twins[value] = copies;
                foreach (var item in list)
                    copies.Add(CopyItem(item, twins));
                return copies;
        }
        if (type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true)
            return null;
        if (type.GetConstructor(Type.EmptyTypes) is null && !type.IsValueType)
            return value; // what can't be made anew is shared, such as a sprite
        var copy = Activator.CreateInstance(type)!;
        if (!type.IsValueType)
            twins[value] = copy;
        CopyFields(value, copy, twins);
        return copy;
    }

    private static object? CopyItem(object? item, Dictionary<object, object> twins) => item switch
    {
        null => null,
        ValueType when !HasReferences(item.GetType()) => item,
        _ => CopyPlain(item, twins) ?? item,
    };

    private static readonly ConcurrentDictionary<Type, bool> ReferenceHolders = new();

    private static bool HasReferences(Type type)
    {
        if (type.IsPrimitive || type.IsEnum)
            return false;
        if (!ReferenceHolders.TryGetValue(type, out var has))
            ReferenceHolders[type] = has = type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true
                && FieldSet.Of(type).Any(field => !field.FieldType.IsValueType && field.FieldType != typeof(string) || field.FieldType.IsValueType && HasReferences(field.FieldType));
        return has;
    }
}
