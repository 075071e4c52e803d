using System.Numerics;
using Engine.Interface;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks.Costs;

/// <summary>Looks at a place with eyes of his own, without weapon and signs, and counts what he sees.</summary>
internal sealed class Guest
{
    /// <summary>Degrees from the lower to the upper rim.</summary>
    public const float ViewOfPlayer = 62;

    private readonly Host _host;

    public Guest(Host host)
    {
        _host = host;
        var eye = new GameObject("guest") { Tag = "MainCamera" };
        eye.AddComponent<Camera>().FieldOfView = ViewOfPlayer;
        if (Camera.Main is { } former)
            eye.GetComponent<Camera>()!.Profile = former.Profile;
        Eye = eye.Copy().GetComponent<Camera>()!;
        foreach (var other in Camera.All.ToArray())
            ((Camera)other).Enabled = ReferenceEquals(other, Eye);
        foreach (var canvas in GameObject.FindAll<Canvas>())
            canvas.Enabled = false;
    }

    public Camera Eye { get; }

    public void Look(Vector3 from, Vector3 towards) => Eye.Transform.Place(from, Turn.Towards(towards - from));

    /// <summary>Of the next frame, and how many of them only made shadows.</summary>
    public (int All, int Shadows) CountTriangles()
    {
        _host.IsDrawing = true;
        _host.Frame();
        _host.IsDrawing = false;
        var pictures = _host.System<PictureSystem>();
        return (pictures.Triangles, pictures.ShadowTriangles);
    }

    /// <summary>Of what stands in view, walls or not.</summary>
    public static string TellHeaviest(int count)
    {
        var meshes = GameObject.FindAll<ModelRenderer>().Cast<ModelRenderer>().Select(static item => ((Renderer)item, item.Mesh))
            .Concat(GameObject.FindAll<FigureRenderer>().Cast<FigureRenderer>().Select(static item => ((Renderer)item, item.Mesh)));
        var heaviest = meshes.Where(item => item.Mesh is not null && item.Item1.IsVisible)
            .GroupBy(static item => item.Mesh!.name, static item => item.Mesh!.TriangleCount)
            .Select(static group => (Name: group.Key, Sum: group.Sum(), Count: group.Count()))
            .OrderByDescending(static group => group.Sum);
        return string.Join(", ", heaviest.Take(count).Select(static group => $"{group.Name} {group.Sum}{(group.Count > 1 ? $" ({group.Count})" : "")}"));
    }
}
