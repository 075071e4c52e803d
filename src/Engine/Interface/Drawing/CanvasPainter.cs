using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Walks the visible elements of a canvas in the order of drawing and paints each.</summary>
internal sealed class CanvasPainter(Painter painter)
{
    private const float DimmedAlpha = 0.6f; // of what can't be pressed: its price must stay readable

    private readonly DrawList _list = painter.List;
    private float _scale;

    /// <param name="canvas">What is painted.</param>
    /// <param name="metreOnScreen">For one in the world: see the painter's.</param>
    public void Paint(Canvas canvas, float? metreOnScreen = null)
    {
        painter.MetreOnScreen = metreOnScreen;
        var alpha = 1f;
        _list.Clip = Area.Everything;
        for (var above = canvas.Transform.Parent; above is not null; above = above.Parent)
        {
            if (above.GameObject.GetComponent<AlphaGroup>() is { Enabled: true } group)
                alpha *= group.Alpha;
            if (above.GameObject.GetComponent<Cutout>() is { Enabled: true } cutout)
                _list.Clip = cutout.Cut(_list.Clip);
        }
        _scale = canvas.ScaleFactor;
        painter.UnitLength = canvas.Space == CanvasSpace.World ? canvas.Transform.Scale.Y : _scale;
        Paint(canvas.Transform, alpha, isRoot: true);
        _list.Clip = Area.Everything;
    }

    private void Paint(Transform at, float alpha, bool isRoot = false)
    {
        var item = at.GameObject;
        if (!item.IsActive || item.IsDoomed)
            return;
        if (!isRoot && item.GetComponent<Canvas>() is { Enabled: true })
            return; // a canvas inside another is painted by itself
        var outerClip = _list.Clip;
        var outerMood = painter.Mood;
        Graphic? first = null;
        ParticleSystem? particles = null;
        var (own, dimmed) = (1f, 1f);
        var components = item.ComponentList;
        for (var i = 1; i < components.Count; i++)
        {
            switch (components[i])
            {
                case { Enabled: false } or { IsDoomed: true }:
                    break;
                case AlphaGroup group:
                    own *= group.Alpha;
                    break;
                case Graphic graphic:
                    first ??= graphic;
                    break;
                case Control control:
                    dimmed = control is { Interactable: true, OnlyTells: false } && Control.IsHeldBack?.Invoke(at) != true ? 1 : DimmedAlpha;
                    painter.Mood = MoodOf(control);
                    break;
                case ParticleSystem effect:
                    particles = effect;
                    break;
                case Cutout cutout:
                    _list.Clip = cutout.Cut(outerClip);
                    break;
            }
        }
        alpha *= MathF.Min(own, dimmed); // what its group makes pale isn't dimmed, too
        if (alpha > 0 && !_list.Clip.IsEmpty)
        {
            if (first is not null && at is RectTransform rect)
                PaintGraphics(components, rect, alpha);
            particles?.Paint(painter, alpha, _scale);
            var children = at.ChildList;
            for (var i = 0; i < children.Count; i++)
                Paint(children[i], alpha);
        }
        _list.Clip = outerClip;
        painter.Mood = outerMood;
    }

    private static Paint MoodOf(Control control)
    {
        if (!control.Interactable)
            return 0;
        if (control.IsPressed)
            return Interface.Paint.Dark;
        return control.IsHovered && control.IsUsable ? Interface.Paint.Bright : 0;
    }

    private void PaintGraphics(List<Component> components, RectTransform rect, float alpha)
    {
        var area = rect.Area;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not Graphic { Enabled: true, IsDoomed: false } graphic || graphic.Colour.W <= 0)
                continue;
            painter.Place(rect.World, alpha, _scale, graphic.Material);
            if (!painter.IsOutside(area))
                graphic.Paint(painter, area);
        }
    }
}
