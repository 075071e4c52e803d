using System.Collections;
using System.Reflection;
using Engine.Scenes;

namespace Engine.Content;

/// <summary>Finds what was built and never happens: fields that may stay empty, and do so in every file of the game.
/// It asks only where all of them are there.</summary>
internal sealed class OptionalFields
{
    /// <summary>Where each field was first left empty; none once a file has filled it, or says that it is empty on purpose.</summary>
    private readonly Dictionary<FieldInfo, ContentNode?> _open = [];

    /// <summary>Notes what a file has given to a component or asset. A part that was written right beside it is meant for it.</summary>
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

    /// <summary>Of the engine's own classes no game needs everything.</summary>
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
