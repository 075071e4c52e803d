namespace Engine.Rendering;

/// <summary>The small bodies that particles can be, each about 1 m large.</summary>
internal static class ParticleSolids
{
    private static readonly Dictionary<string, Mesh> Known = new()
    {
        ["cube"] = Build("cube", Solids.Box(Vector3.One, Vector2.One)),
        ["splinter"] = Build("splinter", Solids.Box(new Vector3(0.3f, 1, 0.2f), new Vector2(0.3f, 0.6f))),
        ["shard"] = Build("shard", Solids.Box(new Vector3(0.9f, 0.8f, 0.15f), new Vector2(0.2f, 1))),
        ["ball"] = Build("ball", Solids.Ball(Vector3.One, 6)),
    };

    public static IEnumerable<string> Names => Known.Keys;

    public static Mesh? Find(string name) => Known.GetValueOrDefault(name);

    private static Mesh Build(string name, SolidShape shape)
    {
        var builder = new MeshBuilder();
        builder.Add(new PlacedSolid(shape, Matrix4x4.Identity, new SolidPaint(Vector4.One, 0, 0, 0)), Matrix4x4.Identity, 0);
        return builder.Build(name, [], isFigure: false);
    }
}
