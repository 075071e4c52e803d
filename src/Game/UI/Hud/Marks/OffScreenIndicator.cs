using Engine.Rendering;

namespace Korvath;

/// <summary>Marks things of the world on the HUD: where they are seen, or by an arrow at the edge on the way to them.</summary>
public class OffScreenIndicator : Component
{
    /// <summary>Who walks straight away from a thing sways a little, and its mark must not jump from side to side.</summary>
    private const float Straight = 0.2f;

    /// <summary>Metres from the eye down to the floor on which he stands, or from which he jumps.</summary>
    private const float OwnFloor = 2.8f;

    /// <summary>By number: 0 for lessons, 1 for the gate, 2 for the next place of a run.</summary>
    public List<IndicatorStyle> styles = [];

    public Rows<OffScreenMark> mark = new();

    /// <summary>What marks keep free of counters, signs and slots, in canvas units: left and right, top, bottom.</summary>
    public Vector3 border = new(255, 200, 250);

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

    /// <summary>Where the mark stands, from the canvas' middle, and whether the thing itself is there.</summary>
    public static (Vector2 At, bool IsSeen) FindPlace(Vector3 seen, Vector2 onCanvas, Vector2 canvas, Vector3 border, Vector3 middle)
    {
        var (at, isSeen) = FindPlace(seen, onCanvas, canvas, border);
        var aside = Math.Max(0, Math.Abs(at.X) - middle.X); // so that it slides round them when he turns
        var y = Math.Clamp(at.Y, -canvas.Y / 2 + middle.Z - aside, canvas.Y / 2 - middle.Y + aside);
        return (at with { Y = y }, isSeen && y == at.Y);
    }

    private static (Vector2 At, bool IsSeen) FindPlace(Vector3 seen, Vector2 onCanvas, Vector2 canvas, Vector3 border)
    {
        var (low, high) = (new Vector2(-canvas.X / 2 + border.X, -canvas.Y / 2 + border.Z), new Vector2(canvas.X / 2 - border.X, canvas.Y / 2 - border.Y));
        if (seen.Z > 0 && Vector2.Clamp(onCanvas, low, high) == onCanvas)
            return (onCanvas, true);
        if (seen.Z <= 0)
            return (FindSide(seen, low, high), false);
        var (x, y) = (onCanvas.X < 0 ? low.X : high.X, onCanvas.Y < 0 ? low.Y : high.Y);
        return (onCanvas * Math.Min(Math.Abs(x / onCanvas.X), Math.Abs(y / onCanvas.Y)), false);
    }

    /// <summary>What lies behind him is marked at the side to which he turns, the lower the farther he has to: in the middle it would seem to stand before him.</summary>
    private static Vector2 FindSide(Vector3 seen, Vector2 low, Vector2 high)
    {
        var isLeft = seen.X < Straight * seen.Z;
        var way = MathF.Atan2(-seen.Z, Math.Abs(seen.X)) / (MathF.PI / 2);
        return new Vector2(isLeft ? low.X : high.X, low.Y * way);
    }

    private void Place(OffScreenMark item, int number)
    {
        var (target, style) = _targets[number];
        var canvas = GameGUIManager.Instance.OrNone()?.mainCanvas.OrNone()?.Rect.Size ?? FP_Lookpad.ReferenceScreen;
        var eye = _eye!.Transform.Position;
        var thing = target.Position;
        var (at, isSeen) = FindPlace(thing, canvas);
        if (!isSeen && at.Y < 0 && thing.Y < eye.Y && thing.Y > eye.Y - OwnFloor)
        {
            // It lies at his feet or beside him: an arrow down would send him a floor below.
            (var above, isSeen) = FindPlace(thing with { Y = eye.Y }, canvas);
            at = isSeen ? above with { Y = at.Y } : above;
        }
        var isBehind = Vector3.Dot(thing - eye, _eye.Transform.Forward) <= 0;
        item.Show(style, at, isSeen, isBehind ? at with { Y = 0 } : at);
    }

    private (Vector2 At, bool IsSeen) FindPlace(Vector3 thing, Vector2 canvas)
    {
        var seen = Vector3.Transform(thing - _eye!.Transform.Position, Quaternion.Conjugate(_eye.Transform.Rotation));
        var viewport = _eye.WorldToViewport(thing);
        var inPicture = CameraFilter.SeenAt(new Vector2(viewport.X, viewport.Y));
        return FindPlace(seen, (inPicture - new Vector2(0.5f)) * canvas, canvas, border, middle);
    }
}
