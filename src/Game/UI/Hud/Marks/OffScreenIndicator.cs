using Engine.Input;
using Engine.Rendering;

namespace Korvath;

/// <summary>Marks things of the world on the HUD: where they are seen, or by an arrow at the edge on the way to them.</summary>
public class OffScreenIndicator : Component
{
    /// <summary>Who walks straight away from a thing sways a little, and its mark must not jump from side to side.</summary>
    private const float Straight = 0.2f;

    /// <summary>Metres from the eye down to the floor on which he stands, or from which he jumps.</summary>
    private const float OwnFloor = 2.8f;

    /// <summary>What lies steeply above or below reaches the side so many times sooner than it is right behind him.</summary>
    private const float ToSide = 5;

    /// <summary>By number: 0 for lessons, 1 for the gate, 2 for the next place of a run.</summary>
    public List<IndicatorStyle> styles = [];

    public Rows<OffScreenMark> mark = new();

    /// <summary>What marks keep free of counters, tasks, signs and slots, in canvas units: left and right, top, bottom.</summary>
    public Vector3 border = new(255, 320, 250);

    /// <summary>The same while a finger plays: also of the stick with the thumb on it, and of the buttons, which would hide them.</summary>
    public Vector3 borderForThumbs = new(470, 320, 400);

    /// <summary>What they keep free in the middle, for messages and for what can be done there: half its width, top, bottom.</summary>
    public Vector3 middle = new(250, 320, 400);

    private readonly List<(Transform Target, IndicatorStyle Style)> _targets = [];
    private Action<OffScreenMark, int>? _place;
    private Camera? _eye;

    public static OffScreenIndicator? Instance => SceneInstance<OffScreenIndicator>.Get();

    /// <summary>What the player is led to.</summary>
    public IEnumerable<Transform> Targets => _targets.Select(static item => item.Target);

    public void AddIndicator(Transform target, int style)
    {
        if (_targets.Exists(item => item.Target == target))
            return;
        if (style >= 0 && style < styles.Count)
            _targets.Add((target, styles[style]));
        else
            Log.Error($"The HUD has no mark of the style {style}.", this);
    }

    /// <summary>What marks keep free of a canvas. On a wide one the buttons for thumbs keep their distance from its middle, not from its edge.</summary>
    public Vector3 BorderOf(Vector2 canvas, bool isForThumbs) =>
        isForThumbs ? borderForThumbs with { X = borderForThumbs.X + Math.Max(0, canvas.X / 2 - ControlLayout.HalfWidth) } : border;

    public void RemoveIndicator(Transform target) => _targets.RemoveAll(item => item.Target == target);

    /// <summary>After everything has moved, and the eye too.</summary>
    protected override void OnLateUpdate()
    {
        if (_targets.Count == 0 && mark.Count == 0)
            return;
        _targets.RemoveAll(static item => !item.Target.Exists());
        _eye = Camera.Main;
        mark.Show(_eye.Exists() ? _targets.Count : 0, _place ??= Place);
    }

    /// <summary>Where the mark of a thing stands, and where its arrow points: nowhere if he sees the thing or has it at his feet.</summary>
    /// <param name="way">From the eye to the thing.</param>
    /// <param name="eye">Where he looks.</param>
    /// <param name="onCanvas">Where the picture shows the thing, from the canvas' middle.</param>
    /// <param name="focus">How far aside, in canvas units, it shows what lies 45 degrees aside.</param>
    /// <param name="wasLeft">The mark stood on the left: behind him it stays on its side while he sways.</param>
    public static (Vector2 At, Vector2 Arrow) FindMark(Vector3 way, Quaternion eye, Vector2 onCanvas, float focus, Vector2 canvas, Vector3 border, Vector3 middle, bool wasLeft = false)
    {
        var seen = Vector3.Transform(way, Quaternion.Conjugate(eye));
        if (seen.Z > 0 && FindPlace(seen, onCanvas, canvas, border, middle) is { IsSeen: true } place)
            return (place.At, Vector2.Zero);

        // What lies behind him still does while he looks up or down. On his own floor an arrow down would send him a floor below.
        var look = Turn.ToAngles(eye);
        var level = Vector3.Transform(way, Turn.About(Vector3.UnitY, -look.Y));
        level.Y *= MathF.Cos(look.X * MathF.PI / 180); // as the picture shows what stands beside him
        var isOnHisFloor = way.Y is < 0 and > -OwnFloor;
        var edge = canvas.X / 2 - border.X;
        if (level.Z <= 0)
        {
            var (behind, _) = FindPlace(level, Vector2.Zero, canvas, border, middle, wasLeft);
            var distance = MathF.CopySign(new Vector2(way.X, way.Z).Length(), behind.X);
            return isOnHisFloor ? (behind with { X = MathF.CopySign(edge, behind.X) }, new Vector2(distance, 0)) : (behind, new Vector2(distance, level.Y));
        }
        var arrow = new Vector2(seen.X, seen.Y);
        var (at, _) = FindPlace(Vector3.UnitZ, arrow * (canvas.Length() / Math.Max(0.01f, arrow.Length())), canvas, border, middle);
        if (!isOnHisFloor || seen.Y >= 0)
            return (at, arrow);
        var aside = level.X / level.Z * focus;
        return Math.Abs(aside) < edge ? (at with { X = aside }, Vector2.Zero) : (at with { X = MathF.CopySign(edge, aside) }, new Vector2(aside, 0));
    }

    /// <summary>Where the mark stands, from the canvas' middle, and whether the thing itself is there.</summary>
    public static (Vector2 At, bool IsSeen) FindPlace(Vector3 seen, Vector2 onCanvas, Vector2 canvas, Vector3 border, Vector3 middle, bool wasLeft = false)
    {
        var (at, isSeen) = FindPlace(seen, onCanvas, canvas, border, wasLeft);
        var aside = Math.Max(0, Math.Abs(at.X) - middle.X); // so that it slides round them when he turns
        var y = Math.Clamp(at.Y, -canvas.Y / 2 + middle.Z - aside, canvas.Y / 2 - middle.Y + aside);
        return (at with { Y = y }, isSeen && y == at.Y);
    }

    private static (Vector2 At, bool IsSeen) FindPlace(Vector3 seen, Vector2 onCanvas, Vector2 canvas, Vector3 border, bool wasLeft)
    {
        var (low, high) = (new Vector2(-canvas.X / 2 + border.X, -canvas.Y / 2 + border.Z), new Vector2(canvas.X / 2 - border.X, canvas.Y / 2 - border.Y));
        if (seen.Z > 0 && Vector2.Clamp(onCanvas, low, high) == onCanvas)
            return (onCanvas, true);
        if (seen.Z <= 0)
            return (FindSide(seen, low, high, wasLeft), false);
        var (x, y) = (onCanvas.X < 0 ? low.X : high.X, onCanvas.Y < 0 ? low.Y : high.Y);
        return (onCanvas * Math.Min(Math.Abs(x / onCanvas.X), Math.Abs(y / onCanvas.Y)), false);
    }

    /// <summary>What lies behind him is marked at the side to which he turns, the lower the farther he has to: in the middle it would seem to stand before him.
    /// Only what lies high over his head stays up there: each of his steps would throw it to the other side.</summary>
    private static Vector2 FindSide(Vector3 seen, Vector2 low, Vector2 high, bool wasLeft)
    {
        var side = seen.X < (wasLeft ? -Straight : Straight) * seen.Z ? low.X : high.X;
        var steepness = seen.Y / Math.Max(0.01f, new Vector2(seen.X, seen.Z).Length());
        var way = MathF.Atan2(-seen.Z, Math.Abs(seen.X)) / (MathF.PI / 2) * Math.Clamp(2 - steepness, 0, 1);
        var y = Math.Clamp(Math.Abs(side) * steepness, low.Y, high.Y);
        var x = y == 0 ? side : side * Math.Min(1, Math.Abs(y / (side * steepness)));
        return new Vector2(float.Lerp(x, side, Math.Min(1, way * ToSide)), float.Lerp(y, low.Y, way));
    }

    private void Place(OffScreenMark item, int number)
    {
        var (target, style) = _targets[number];
        var canvas = GameGUIManager.Instance.OrNone()?.mainCanvas.OrNone()?.Rect.Size ?? FP_Lookpad.ReferenceScreen;
        var eye = _eye!.Transform;
        var viewport = _eye.WorldToViewport(target.Position);
        var inPicture = CameraFilter.SeenAt(new Vector2(viewport.X, viewport.Y));
        var focus = canvas.Y / 2 / MathF.Tan(_eye.FieldOfView * MathF.PI / 360);
        var free = BorderOf(canvas, isForThumbs: InputSystem.LastUsed == DeviceKind.Touch);
        var (at, arrow) = FindMark(target.Position - eye.Position, eye.Rotation, (inPicture - new Vector2(0.5f)) * canvas, focus, canvas, free, middle, item.Rect.AnchoredPosition.X < 0);
        item.Show(style, at, arrow);
    }
}
