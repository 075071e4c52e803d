using System.Xml.Linq;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>What a scene's <c>use</c> can place, on neutral ground beside a post of 1.8 m.</summary>
public class GroundExhibit(Option<string> option, string attribute) : Exhibit(option)
{
    private const string SceneName = "Exhibit";
    private const string ObjectName = "exhibit";

    public override Task<bool> Open(string name) => Place(attribute, name);

    /// <summary>Puts something on the ground by what <c>use</c> calls it.</summary>
    protected static async Task<bool> Place(string kind, string name)
    {
        var content = Host.Current.Content;
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "scenes"));
            var scene = new XElement("scene",
                new XElement("include", new XAttribute("part", "NeutralGround")),
                new XElement("use", new XAttribute(kind, name), new XAttribute("name", ObjectName)));
            scene.Save(Path.Combine(folder.FullName, "scenes", SceneName + ".xml"));
            content.Mount(folder.FullName);
            await Wait.For(Host.Current.Scenes.Load(SceneName));
            content.Unmount(folder.FullName);
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        if (GameObject.Find(ObjectName) is null)
            return false;
        Shown.Transform.Position -= new Vector3(0, Math.Min(0, ExhibitBox().Min.Y), 0);
        var box = ExhibitBox();
        if (GameObject.Find("post") is { } post)
            post.Transform.Position = new Vector3(box.Min.X - 0.3f, 0, box.Center.Z);
        Look(box, new Vector3(0.5f, 0.35f, 1));
        return true;
    }

    /// <summary>What stands on the ground.</summary>
    protected static GameObject Shown => GameObject.Find(ObjectName)!;

    /// <summary>Looks at the box from a direction, from as near as all its corners fit into the picture.</summary>
    protected static void Look(Box box, Vector3 direction)
    {
        const float Margin = 1.08f;
        var camera = Eye.Current;
        var away = Vector3.Normalize(direction);
        var turn = Turn.Towards(-away);
        var height = MathF.Tan(camera.FieldOfView / 2 * Turn.ToRadians) / Margin;
        var width = height * Screen.Width / Screen.Height;
        var distance = 0f;
        for (var corner = 0; corner < 8; corner++)
        {
            var reach = box.Extents * new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var seen = Vector3.Transform(reach, Quaternion.Inverse(turn));
            distance = Math.Max(distance, Math.Max(Math.Abs(seen.X) / width, Math.Abs(seen.Y) / height) - seen.Z);
        }
        Eye.Place(box.Center + away * Math.Max(distance, 0.2f), box.Center);
    }

    /// <summary>All pictures of a row.</summary>
    private protected static async Task<List<Picture>> Take(FigureRow row)
    {
        var views = new List<Picture>();
        for (var i = 0; i < row.PictureCount; i++)
        {
            row.LookAt(i);
            await Wait.Frame;
            views.Add(await Take());
        }
        return views;
    }

    /// <summary>The box around all that the exhibit shows as authored.</summary>
    protected static Box ExhibitBox()
    {
        var box = Box.Empty;
        foreach (var renderer in Shown.GetComponentsBelow<Renderer>())
            box = box.With(renderer.LocalBounds.Transformed(renderer.Transform.World));
        return box.IsEmpty ? Box.Around(Shown.Transform.Position, Vector3.One) : box;
    }
}
