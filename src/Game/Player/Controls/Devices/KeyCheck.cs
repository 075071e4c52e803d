using Engine.Input;

namespace Korvath;

/// <summary>Names keys that would do two things at once: while one walks, in a film, in the menu, or in one of the windows.</summary>
internal sealed class KeyCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        if (content.Open("data/controls.xml") is not { } file)
            return;
        var controls = file.Children.GroupBy(static node => node.Name).SelectMany(UsesOf).ToList();
        var axes = content.Open("data/axes.xml")?.Children.Select(static axis =>
            new Use(axis.Text("name") ?? "", KeyPlace.Walking, [.. KeysOf(axis, "positive"), .. KeysOf(axis, "negative")], axis)) ?? [];
        controls.InsertRange(0, axes);
        ReportClashes(controls);
        foreach (var window in content.FilesIn("windows"))
            if (content.Open(window) is { Name: "window" } root)
                ReportClashes(HeardIn(root, controls));
    }

    /// <summary>Several of one name are a list, and numbered.</summary>
    private static IEnumerable<Use> UsesOf(IGrouping<string, ContentNode> bindings)
    {
        var places = HeardAttribute.PlacesOf(bindings.Key);
        return bindings.Select((node, i) =>
            new Use(bindings.Count() > 1 ? $"{node.Name} {i + 1}" : node.Name, places, [.. KeysOf(node, "keys"), .. KeysOf(node, "pad")], node));
    }

    private static Key[] KeysOf(ContentNode node, string attribute) => node.Get<Key[]>(attribute, []);

    /// <summary>Only one of its questions listens at a time, and of its cards the chosen one.</summary>
    private static List<Use> HeardIn(ContentNode window, List<Use> controls)
    {
        var heard = new List<Use>();
        Collect(window, isOneOfMany: false);
        return heard;

        void Collect(ContentNode node, bool isOneOfMany)
        {
            if (node.Name == nameof(OwnKey))
                Add(node.Text(nameof(OwnKey.control)) ?? "", node, isOneOfMany);
            else if (node.Name == nameof(WindowKeys))
                foreach (var control in AnswersOf(node))
                    Add(control, node, isOneOfMany: true);
            foreach (var child in node.Children)
                Collect(child, isOneOfMany || child.Text("template") == "true");
        }

        void Add(string control, ContentNode node, bool isOneOfMany)
        {
            if (controls.Find(known => known.Name == control) is not { } use)
                node.Report($"control: data/controls.xml has no '{control}'");
            else if (!isOneOfMany || !heard.Exists(other => other.Name == control))
                heard.Add(use with { Places = KeyPlace.Anywhere, Node = node });
        }
    }

    private static IEnumerable<string> AnswersOf(ContentNode keys) =>
    [
        "GamepadViewVertical", // moves lists
        nameof(ControlBindings.decline),
        .. keys.Says(nameof(WindowKeys.confirmButton)) ? [nameof(ControlBindings.confirm)] : (string[])[],
        .. keys.Says(nameof(WindowKeys.tabs)) ? [nameof(ControlBindings.previousTab), nameof(ControlBindings.nextTab)] : (string[])[],
        .. keys.Says(nameof(WindowKeys.innerTabs)) ? [nameof(ControlBindings.previousInnerTab), nameof(ControlBindings.nextInnerTab)] : (string[])[],
        .. keys.Says(nameof(WindowKeys.cards)) ? [nameof(ControlBindings.previousCard), nameof(ControlBindings.nextCard)] : (string[])[],
    ];

    private static void ReportClashes(List<Use> uses)
    {
        foreach (var (i, use) in uses.Index())
            foreach (var other in uses.Take(i).Where(other => (other.Places & use.Places) != 0))
                foreach (var key in use.Keys.Intersect(other.Keys))
                    use.Node.Report($"{key} would mean '{use.Name}' and '{other.Name}' at once: free there are {string.Join(' ', FreeFor(use, key, uses))}");
    }

    private static IEnumerable<Key> FreeFor(Use use, Key taken, List<Use> uses) =>
        (taken >= Key.PadA ? Enum.GetValues<Key>().Where(static key => key >= Key.PadA) : Enum.GetValues<Key>().Where(static key => key is >= Key.A and <= Key.Z))
        .Except(uses.Where(other => (other.Places & use.Places) != 0).SelectMany(static other => other.Keys));

    private sealed record Use(string Name, KeyPlace Places, Key[] Keys, ContentNode Node);
}
