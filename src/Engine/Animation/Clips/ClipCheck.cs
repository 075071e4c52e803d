using System.Xml.Linq;
using Engine.Content;

namespace Engine.Animation;

/// <summary>Reports names in clips that no model, prefab, scene or window has. What only some figures lack is no fault, since a clip serves many.</summary>
internal sealed class ClipCheck : IContentCheck
{
    private static readonly string[] Folders = ["models", "prefabs", "scenes", "windows"];

    public void Check(ContentStore content)
    {
        var known = new HashSet<string>();
        foreach (var file in Folders.SelectMany(content.FilesIn).Where(IsXml))
            foreach (var name in content.OpenXml(file)?.DescendantsAndSelf().Attributes("name") ?? [])
                known.UnionWith([name.Value, Mirroring.Name(name.Value)]);

        foreach (var file in content.FilesIn("animations").Where(IsXml))
            if (content.Open(file) is { Name: "clip" } clip)
                foreach (var pose in clip.Children)
                    Check(pose, known);
    }

    private static void Check(ContentNode pose, HashSet<string> known)
    {
        var shown = $"{pose.Text("show")} {pose.Text("hide")}".Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var name in shown.Where(name => !known.Contains(name)))
            pose.Report($"nothing is called '{name}'");
        foreach (var change in pose.Children)
            foreach (var name in change.Attributes.Where(name => !known.Contains(name)))
                change.Report($"nothing is called '{name}'");
    }

    private static bool IsXml(string file) => file.EndsWith(".xml", StringComparison.Ordinal);
}
