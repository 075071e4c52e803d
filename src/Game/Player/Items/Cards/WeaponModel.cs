using Engine.Rendering;

namespace Korvath;

/// <summary>The model of a weapon in a window, wearing one of its skins. It fills its room, however long it is.</summary>
internal sealed class WeaponModel(Component owner, Transform weaponRoot)
{
    private const float Margin = 0.9f;

    private GameObject? _model;

    /// <summary>The model is read in the background first.</summary>
    public IEnumerator<Wait> Show(SkinDataItem skin)
    {
        if (skin.model.Path is not { Length: > 0 } path)
            yield break;
        var reading = Resources.PrefabAsync(path);
        if (!reading.IsCompleted)
            yield return Wait.For(reading);
        if (reading.Result is not { } template)
            yield break;
        Component.Destroy(_model);
        _model = template.Copy(weaponRoot);
        Dress(_model, skin);
        if (weaponRoot.GetComponentAbove<ModelView>() is { } view)
            Place(_model, weaponRoot, view.Room);
        foreach (var mesh in _model.GetComponentsBelow<ModelRenderer>(withHidden: true))
            owner.StartRoutine(AppUtilities.IEUpdateSkinTextureFromDLC(skin, mesh));
    }

    /// <summary>Gives a model that nobody holds the look of its skin, without what belongs to a weapon at work, such as its flash.</summary>
    public static void Dress(GameObject model, SkinDataItem skin)
    {
        foreach (var marker in model.GetComponentsBelow<ObjectMarkerItem>(withHidden: true))
            if (marker.markerTag is "Enable" or "Disable")
                marker.GameObject.SetActive(marker.markerTag == "Enable");
        if (skin.material is not { } material || model.GetComponent<WeaponComponents>() is not { } parts)
            return;
        parts.FindMeshes();
        parts.Paint(material);
    }

    /// <summary>Lets it fill its room, however long it is.</summary>
    public static void Place(GameObject model, Transform root, Vector2 room)
    {
        var place = model.GetComponent<ObjectPlaceItem>();
        model.Transform.LocalPosition = Vector3.Zero;
        model.Transform.LocalScale = Vector3.One;
        model.Transform.LocalAngles = place.OrNone()?.targetLocalEulerAngles ?? Vector3.Zero;
        FillRoom(model, root, room);
        if (!place.Exists())
            return;
        model.Transform.LocalPosition = place.targetLocalPosition;
        model.Transform.LocalScale = place.targetLocalScale;
    }

    /// <summary>Makes the model so large that it fits its room even while it turns about its middle.</summary>
    private static void FillRoom(GameObject model, Transform root, Vector2 room)
    {
        var box = Box.Empty;
        if (!Matrix4x4.Invert(root.World, out var toRoot))
            return;
        foreach (var part in model.GetComponentsBelow<ModelRenderer>())
            box = box.With(part.LocalBounds.Transformed(part.Transform.World * toRoot));
        if (box.IsEmpty)
            return;
        var zoom = MathF.Min(Margin * room.X / new Vector2(box.Size.X, box.Size.Z).Length(), Margin * room.Y / box.Size.Y);
        root.LocalScale = new Vector3(zoom);
        root.LocalPosition = -zoom * box.Center;
    }
}
