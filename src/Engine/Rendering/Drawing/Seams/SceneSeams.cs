using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Soft darkness on one thing around the foot of another. It goes when either of them goes or moves.</summary>
internal readonly record struct Seam(int Ground, int Standing, int FirstIndex, int IndexCount, Box Bounds);

/// <summary>A thing as it stood when its scene was read.</summary>
internal readonly record struct SeamThing(ModelRenderer Renderer, Matrix4x4 Place)
{
    public bool IsThere => Renderer is { IsActiveAndEnabled: true, IsDoomed: false } && Renderer.Transform.Drawn == Place;
}

/// <summary>Where the still things of a scene meet: reckoned once, while the scene is read, for no light of ours finds such places by itself.</summary>
/// <param name="Corners">Places in the world, and in w how near the other thing is, from 0 to 1.</param>
internal sealed record SceneSeams(SeamThing[] Things, Vector4[] Corners, uint[] Indices, Seam[] Seams)
{
    private readonly bool[] _areThere = new bool[Things.Length];

    /// <summary>None after a failure: the scene itself can do without.</summary>
    public static SceneSeams? Of(SceneContent scene)
    {
        try
        {
            return new SeamFinder(scene.FindAll<ModelRenderer>()).Find();
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
            return null;
        }
    }

    /// <summary>Looks which things still stand; once a frame.</summary>
    public void Watch()
    {
        for (var i = 0; i < Things.Length; i++)
            _areThere[i] = Things[i].IsThere;
    }

    public bool IsThere(in Seam seam) => _areThere[seam.Ground] && _areThere[seam.Standing];
}
