using System.Collections;
using System.Collections.Concurrent;
using Engine.Content;
using Engine.Platform;

namespace Engine.Scenes;

/// <summary>Copies trees of objects with the present values of their authored fields; references inside the tree point into the copy.</summary>
internal static class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> ReferenceHolders = new();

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
            if (component is Transform || IsLeftOut(component, original))
                continue;
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            twin.Enabled = component.Enabled;
            copy.AddComponent(twin);
            twins[component] = twin;
        }
        foreach (var child in original.Transform.ChildList)
            if (!IsLeftOut(child.GameObject, original))
                CopyTree(child.GameObject, twins).Transform.Link(transform);
        return copy;
    }

    /// <summary>A row that its list has just dropped isn't copied. Of a window that closes in this frame all is: it may still be filled.</summary>
    private static bool IsLeftOut(EngineObject part, GameObject whole) => part.IsDoomed && !whole.IsDoomed;

    /// <summary>Takes over all shared fields of one object into another of the same class.</summary>
    public static void CopyFields(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var field in FieldSet.Of(from.GetType()))
            if (CanCopy(field.FieldType))
                field.SetValue(to, Twin(field.GetValue(from), twins));
        foreach (var field in FieldSet.EventsOf(from.GetType()))
            (field.GetValue(from) as IBindings)?.CopyTo(field.GetValue(to), twins);
    }

    /// <summary>Events and .NET's own classes stay as the copy's constructor made them.</summary>
    private static bool CanCopy(Type type) =>
        type.IsValueType || type.IsArray || type == typeof(string) || ContentValue.EntryType(type) is not null
        || type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true && !type.IsAssignableTo(typeof(IBindings)) && !type.IsAssignableTo(typeof(Delegate));

    /// <summary>What the copy has in place of a value: objects inside the tree have their twins, records and lists are made anew, all else is shared.</summary>
    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        if (value is null or string or DataAsset || value is ValueType && !HasReferences(value.GetType()))
            return value;
        if (twins.TryGetValue(value, out var known))
            return known;
        return value switch
        {
            EngineObject => value,
            Array array => CopyArray(array, twins),
            IList list when value.GetType().IsGenericType => CopyList(list, twins),
            _ => Records.IsRecord(value.GetType()) ? CopyRecord(value, twins) : value,
        };
    }

    private static Array CopyArray(Array original, Dictionary<object, object> twins)
    {
        var copy = (Array)original.Clone();
        twins[original] = copy;
        if (HasReferences(copy.GetType().GetElementType()!))
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(Twin(copy.GetValue(i), twins), i);
        return copy;
    }

    private static IList CopyList(IList original, Dictionary<object, object> twins)
    {
        var copy = (IList)Activator.CreateInstance(original.GetType())!;
        twins[original] = copy;
        foreach (var item in original)
            copy.Add(Twin(item, twins));
        return copy;
    }

    private static object CopyRecord(object original, Dictionary<object, object> twins)
    {
        var copy = Records.Create(original.GetType());
        if (copy is not ValueType)
            twins[original] = copy;
        CopyFields(original, copy, twins);
        return copy;
    }

    /// <summary>False for values that are whole in themselves, such as vectors.</summary>
    private static bool HasReferences(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string))
            return false;
        if (!type.IsValueType)
            return true;
        if (ReferenceHolders.TryGetValue(type, out var has))
            return has;
        return ReferenceHolders[type] = type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true
            && FieldSet.Of(type).Any(field => HasReferences(field.FieldType));
    }
}
