using Engine.Rendering;

namespace Korvath;

/// <summary>The moving bones of a weapon in hand. They take over the parts of its model.</summary>
public class WeaponPlacement : Component
{
    /// <summary>Figures of the frame itself are not drawn.</summary>
    public bool hideSkinnedMesh = true;

    public void Assign(WeaponPlacementHelper? model)
    {
        if (!model.Exists())
        {
            Log.Error($"Object '{Name}' error: WeaponPlacementHelper is null", this);
            return;
        }
        var markers = GetComponentsBelow<ObjectMarkerItem>(withHidden: true);
        if (markers.Count == 0)
            Log.Error("ERROR: frame items not found", this);
        foreach (var marker in markers)
            foreach (var part in model.placements)
                if (part.markerTag == marker.markerTag)
                    Hang(part, marker.Transform);
    }

    protected override void OnStarted()
    {
        if (!hideSkinnedMesh)
            return;
        foreach (var figure in GetComponentsBelow<FigureRenderer>())
            figure.Enabled = false;
    }

    private static void Hang(WeaponPlacementHelper.PlacementItem part, Transform bone)
    {
        var holder = new GameObject(part.markerTag) { Layer = bone.GameObject.Layer }.Transform;
        holder.SetParent(bone, keepWorld: false);
        holder.LocalPosition = part.localPos;
        holder.LocalAngles = part.localEulerAngles;
        holder.LocalScale = part.localScale;
        part.transform.SetParent(holder, keepWorld: false);
        part.transform.LocalPosition = Vector3.Zero;
        part.transform.LocalRotation = Quaternion.Identity;
        part.transform.LocalScale = Vector3.One;
    }
}
