using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A camera of our own in place of the scene's, to look at things from anywhere.</summary>
internal static class Eye
{
    /// <summary>The camera that shows the scene; where there is none, a new one at a visitor's height.</summary>
    public static Camera Current => Camera.Main.OrNone() ?? Create(new Vector3(0, 1.7f, -9), new Vector3(0, 1.2f, 0));

    /// <summary>Switches the scene's cameras off and looks from one place to another.</summary>
    public static Camera Place(Vector3 from, Vector3 towards)
    {
        var former = Camera.Main.OrNone();
        var camera = Create(from, towards);
        Close(except: camera);
        if (former is not null)
            (camera.FieldOfView, camera.Near, camera.Far, camera.Profile) = (former.FieldOfView, former.Near, former.Far, former.Profile);
        return camera;
    }

    /// <summary>Switches all cameras off but one.</summary>
    public static void Close(Camera except)
    {
        foreach (var component in Camera.All.ToArray())
            ((Camera)component).Enabled = ReferenceEquals(component, except);
    }

    private static Camera Create(Vector3 from, Vector3 towards)
    {
        var eye = new GameObject("eye") { Tag = "MainCamera" };
        eye.AddComponent<Camera>();
        return eye.Copy(from, Turn.Towards(towards - from)).GetComponent<Camera>()!;
    }
}
