/*
 * Makes the two roots that interface hangs from: a window, which fills its parent, and a canvas,
 * which lies on the screen or in the world. Create settles the canvas's space, and Apply goes by
 * it: at, turn and scale are used only in the world.
 */
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>The root of a window's file.</summary>
[Element("window")]
internal sealed class WindowElement : RectElement
{
    protected override void AddComponents(GameObject item, ContentNode node) => Fill(item.Rect);
}

/// <summary>The root of interface in a scene.</summary>
[Element("canvas")]
internal sealed class CanvasElement : ObjectElement
{
    /// <summary>
    /// A hundred canvas units make one unit of the world, so a canvas 1920 wide is 19.2 across.
    /// </summary>
    private const float UnitInWorld = 0.01f;

    protected override GameObject Create(ContentNode node)
    {
        var item = new GameObject(node.Name, new RectTransform());
        var canvas = item.AddComponent<Canvas>();
        canvas.Space = node.Get("space", CanvasSpace.Screen);
        if (canvas.Space == CanvasSpace.World)
            item.Transform.LocalScale = new Vector3(UnitInWorld);
        return item;
    }

    protected override void Apply(GameObject item, ContentNode node)
    {
        var canvas = item.GetComponent<Canvas>()!;
        canvas.Order = node.Get("order", canvas.Order);
        canvas.ReferenceSize = node.Get("reference", canvas.ReferenceSize);
        if (node.TryGet("match", out float match))
            canvas.Match = match;
        // The camera arrives through a callback, so nothing here may count on it being set yet.
        node.Refer<Camera>("camera", item, camera => canvas.Camera = camera);
        item.Rect.WrittenSize = node.Get("size", item.Rect.WrittenSize);
        node.Text("space");
        if (canvas.Space != CanvasSpace.World)
            return;
        item.Transform.LocalPosition = node.Get("at", item.Transform.LocalPosition);
        item.Transform.LocalAngles = node.Get("turn", item.Transform.LocalAngles);
        // The written scale goes on top of the base: 2 gives 0.02. Without one, the scale from
        // Create stays.
        if (node.TryGet("scale", out Vector3 scale))
            item.Transform.LocalScale = scale * UnitInWorld;
    }
}
