using System.Collections;
using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Finds what was built and never happens: optional fields that every file of the game leaves empty.
/// It needs the game's whole content.</summary>
internal sealed class OptionalFields
{
    /// <summary>Where each field was first left empty; none once a file has filled it, or says that it is empty on purpose.</summary>
    private readonly Dictionary<FieldInfo, ContentNode?> _open = [];

    /// <summary>Notes which fields a file has filled, and reports an empty one beside which a component of its class stands.</summary>
    public static void Note(object target, ContentNode node)
    {
        if (node.Content.Faults is null || node.Content.Find("data/game.xml") is null)
            return;
        var open = Of(node.Content)._open;
        foreach (var field in FieldSet.Of(target.GetType()).Where(static field => field.IsDefined(typeof(OptionalAttribute))))
        {
            if (!IsEmpty(field.GetValue(target)) || node.Own(field.Name) == Records.Nothing)
                open[field] = null;
            else if (target is Component component && node.Reading.HasWritten(field.FieldType, component))
                node.Report($"{NameOf(field)} got nothing, though a {field.FieldType.Name} stands beside it: mark it [OnSameElement], or write {field.Name}=\"{Records.Nothing}\"");
            else
                open.TryAdd(field, node);
        }
    }

    private static OptionalFields Of(ContentStore content) => content.Library(static _ => new OptionalFields());

    private static string NameOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name}";

    private static bool IsEmpty(object? value) => value is null or "" or ICollection { Count: 0 };

    /// <summary>Leaves out the engine's classes: no game needs all of them.</summary>
    private sealed class Check : IContentCheck
    {
        void IContentCheck.Check(ContentStore content)
        {
            foreach (var (field, place) in Of(content)._open)
                if (field.DeclaringType!.Assembly != typeof(Check).Assembly)
                    place?.Report($"no file fills {NameOf(field)}: do it here, write {field.Name}=\"{Records.Nothing}\" if nothing belongs there, or mark it [RunTime] if code sets it");
        }
    }
}
