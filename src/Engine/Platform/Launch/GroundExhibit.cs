/*
 * Shows a single thing by writing a tiny scene around it into a temporary folder, loading that
 * like any other scene and framing the result. BoxAround measures what the thing's renderers
 * cover, and Look places the eye so that this box fits. ModelExhibit builds on both to take four
 * views and join them into one sheet. The object is found again by its fixed name, so Open must
 * have succeeded before ExhibitBox is called.
 */
using System.Xml.Linq;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>What a scene's <c>use</c> can place, on neutral ground beside a post of 1.8 m.</summary>
public class GroundExhibit(Option<string> option, string attribute) : Exhibit(option)
{
    private const string SceneName = "Exhibit";
    private const string ObjectName = "exhibit";

    public override async Task<bool> Open(string name)
    {
        var content = Host.Current.Content;
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            Directory.CreateDirectory(Path.Combine(folder.FullName, "scenes"));
            var scene = new XElement("scene",
                new XElement("include", new XAttribute("part", "NeutralGround")),
                new XElement("use", new XAttribute(attribute, name), new XAttribute("name", ObjectName)));
            scene.Save(Path.Combine(folder.FullName, "scenes", SceneName + ".xml"));
            // The loader finds scenes by name in the mounted folders, so the folder has to stay
            // mounted, and on the disk, until the load has ended.
            content.Mount(folder.FullName);
            await Wait.For(Host.Current.Scenes.Load(SceneName));
            content.Unmount(folder.FullName);
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        // A name that the scene couldn't place shows up here as a missing object, which the caller
        // learns from false.
        if (GameObject.Find(ObjectName) is not { } exhibit)
            return false;
        var box = BoxAround(exhibit);
        Look(box, new Vector3(0.5f, 0.35f, -1), 1);
        return true;
    }

    /// <summary>The box around all that the object shows.</summary>
    protected static Box BoxAround(GameObject item)
    {
        var box = Box.Empty;
        foreach (var renderer in item.GetComponentsBelow<Renderer>())
            box = box.With(renderer.Bounds);
        // Something without renderers gets a box of one unit around its position, so that there is
        // still something to aim at.
        return box.IsEmpty ? Box.Around(item.Transform.Position, Vector3.One) : box;
    }

    /// <summary>Looks at the box from a direction, from as near as it fits into the picture.</summary>
    protected static void Look(Box box, Vector3 direction, float aspect)
    {
        // Half the diagonal is the radius of a ball around the box, so no turn of the object
        // leaves the picture. The lower limit keeps the eye away from the centre of something
        // tiny.
        var reach = Math.Max(box.Size.Length() / 2, 0.1f);
        // The ball just touches the edges of the view: radius 1 at a field of view of 60 degrees
        // gives 1 / sin 30 = 2. An upright picture with aspect 0.5 sees less sideways and doubles
        // that.
        var distance = reach / MathF.Sin(Eye.Current.FieldOfView / 2 * Turn.ToRadians) * Math.Max(1, 1 / aspect);
        Eye.Place(box.Center + Vector3.Normalize(direction) * distance, box.Center);
    }

    protected static Box ExhibitBox() => BoxAround(GameObject.Find(ObjectName)!);
}

/// <summary>A model, which a picture shows from its front, side, back and from above on one sheet.</summary>
internal sealed class ModelExhibit() : GroundExhibit(RunOptions.Model, "model")
{
    /// <summary>
    /// The view from above leans slightly, since one straight down has no heading.
    /// </summary>
    private static readonly Vector3[] Sides = [new(0, 0.15f, 1), new(1, 0.15f, 0), new(0, 0.15f, -1), new(0.001f, 1, 0.001f)];

    public override async Task Save(string file, CommandLine line)
    {
        // A place given by the user replaces the four views with the base class's picture.
        if (line.Has(RunOptions.From))
        {
            await base.Save(file, line);
            return;
        }
        var views = new List<Picture>();
        foreach (var side in Sides)
        {
            Look(ExhibitBox(), side, 1);
            await Wait.Frame;
            views.Add(await Take());
        }
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }
}
