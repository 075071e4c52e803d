using Engine.Content;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Builds the mesh of each scene that has links and looks whether their ends lie on it.</summary>
internal sealed class LinkCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        var settings = content.Asset<NavigationSettings>("navigation") ?? new NavigationSettings();
        foreach (var file in content.FilesIn("scenes"))
        {
            var written = new List<ContentNode>();
            if (content.Open(file) is { Name: not "part" } root) // a part stands on the mesh of the scenes that include it
                Collect(root, written);
            if (written.Count > 0 && content.ReadScene(ContentPath.WithoutEnding(ContentPath.InsideKind(file))) is { } scene)
                Check(scene, written, settings);
        }
    }

    private static void Collect(ContentNode node, List<ContentNode> links)
    {
        if (node.Name == nameof(JumpLink))
            links.Add(node);
        foreach (var child in node.Children)
            Collect(child, links);
    }

    private static void Check(SceneContent scene, List<ContentNode> written, NavigationSettings settings)
    {
        var meshes = new List<NavigationMesh>();
        var links = new List<JumpLink>();
        foreach (var root in scene.Roots)
        {
            root.GetComponentsBelow(meshes, withHidden: true);
            root.GetComponentsBelow(links, withHidden: true);
        }
        foreach (var mesh in meshes)
            AddSolids(mesh.Transform, mesh.Solids);
        var grounds = meshes.Select(mesh => new Ground(mesh, settings.agent[0])).ToArray();
        for (var i = 0; i < links.Count; i++)
        {
            // Links of prefabs come in between: their faults are told at the last one that the scene itself names.
            var node = written[Math.Min(i, written.Count - 1)];
            if (settings.FindArea(links[i].Area) is null)
                node.Report($"there is no navigation area '{links[i].Area}'");
            if (FaultOf(links[i], grounds) is { } fault)
                node.Report(fault);
        }
    }

    private static string? FaultOf(JumpLink link, Ground[] grounds)
    {
        if (link.To is null)
            return "the link leads nowhere";
        var starts = grounds.Where(ground => LinkSet.Snap(ground, link.Transform.Position) is not null).ToArray();
        if (starts.Length == 0)
            return $"the link finds no mesh within {LinkSet.Reach} m of its start";
        return starts.Any(ground => LinkSet.Snap(ground, link.To.Position) is not null) ? null : $"the link finds no mesh within {LinkSet.Reach} m of its end";
    }

    /// <summary>The solids that will stand when the scene is alive; until then models have no colliders.</summary>
    private static void AddSolids(Transform at, List<ConvexSolid> solids)
    {
        var item = at.GameObject;
        if (!item.ActiveSelf || item.GetComponent<RigidBody>() is not null)
            return;
        if (NavigationMesh.Walked.Contains(item.Layer))
        {
            foreach (var collider in item.GetComponents<Collider>())
                if (collider is { Enabled: true, IsVolume: false, Moves: false } and not Mover)
                    solids.Add(collider.ToSolid());
            if (item.GetComponent<ModelRenderer>()?.Mesh is { } mesh && item.GetComponentAbove<ModelCollider>(withHidden: true) is { IsVolume: false, Moves: false })
                solids.AddRange(mesh.Solids.Select(solid => solid.Transformed(at.World)));
        }
        foreach (var child in at.Children)
            AddSolids(child, solids);
    }
}
