using Engine.Rendering;

namespace Korvath;

/// <summary>What the crosshair's place on one target means for the weapon in hand: a slower view, and firing by itself.</summary>
public class AimTargetCanvasItem(AimTargetObject aimTargetObject)
{
    private WeaponItemData? _weapon;
    private double _lastShootTime = double.NegativeInfinity;

    public Vector2 sizeDelta { get; private set; }

    /// <summary>The target's middle, seen from the crosshair.</summary>
    public Vector2 anchoredPosition { get; private set; }

    private static PlayerLocalDataController? Settings => PlayerLocalDataController.Instance.OrNone();

    private bool IsZooming => aimTargetObject.isZooming;

    public void SetBasicValues(AimBounds bounds)
    {
        sizeDelta = bounds.Size;
        anchoredPosition = bounds.Centre;
    }

    public void SetWeaponValues(WeaponItemData? weapon) => _weapon = weapon ?? _weapon;

    public bool IsValid() => aimTargetObject.Exists() && aimTargetObject.IsValid();

    public bool IsValidAimAssistant() => IsValid() && _weapon is { hasAimAssistant: true } && Settings is { aimAssistance.Value: true };

    public bool IsValidAutoshoot() => IsValid() && _weapon is { hasAutoshoot: true } && Settings is { autoshoot.Value: true };

    public Vector2 GetInnerBorderSize() => IsValidAimAssistant() ? InnerFactor * sizeDelta : Vector2.Zero;

    public Vector2 GetOuterBorderSize() => IsValidAimAssistant() ? OuterFactor * sizeDelta : Vector2.Zero;

    public Vector2 GetAutoshootBorderSize() => IsValidAutoshoot() ? AutoshootFactor * sizeDelta : Vector2.Zero;

    /// <summary>The factor of the view's turning: slower the nearer the crosshair is to the target.</summary>
    public float GetDynamicSensitivity()
    {
        if (!IsValidAimAssistant() || !IsInside(OuterFactor))
            return 1;
        var (inner, outer) = (_weapon!.innerBorder.sensitivityMult, _weapon.outerBorder.sensitivityMult);
        if (IsInside(InnerFactor))
            return inner;
        var (away, size) = Math.Abs(anchoredPosition.X) >= Math.Abs(anchoredPosition.Y)
            ? (Math.Abs(anchoredPosition.X), sizeDelta.X)
            : (Math.Abs(anchoredPosition.Y), sizeDelta.Y);
        var beyondInner = Math.Abs(away - InnerFactor * size / 2);
        var between = Math.Abs((OuterFactor - InnerFactor) * size / 2);
        return inner + beyondInner / between * Math.Abs(outer - inner);
    }

    /// <summary>Whether the crosshair has rested on the target long enough, whether it rests there, and whether the weapon reaches it.</summary>
    public bool GetAutoshoot(double now, out bool isReady, out bool isInRange)
    {
        (isReady, isInRange) = (false, true);
        if (!IsValidAutoshoot())
            return false;
        isReady = IsInside(AutoshootFactor);
        isInRange = !isReady || IsDistanceValid();
        if (isReady && isInRange)
            return now - _lastShootTime > _weapon!.autoshootBorder.activationDelay;
        _lastShootTime = now;
        return false;
    }

    /// <summary>The crosshair is on a target that the weapon reaches, but it is none of those that fire by themselves.</summary>
    public bool WaitsForTrigger() =>
        IsValid() && _weapon is { hasAutoshoot: false } && Settings is { autoshoot.Value: true } && IsInside(1) && IsDistanceValid();

    public bool IsDistanceValid()
    {
        if (_weapon is not { autoshootDistance: var reach } || Camera.Main is not { } eye)
            return false;
        return Vector3.Distance(aimTargetObject.Transform.Position, eye.Transform.Position) < (IsZooming ? reach.maxDistanceZooming : reach.maxDistance);
    }

    private float OuterFactor => _weapon is { outerBorder: var border } ? IsZooming ? border.sizeZooming : border.size : 0;

    private float InnerFactor => _weapon is { innerBorder: var border } ? IsZooming ? border.sizeZooming : border.size : 0;

    private float AutoshootFactor => _weapon is { autoshootBorder: var border } ? IsZooming ? border.sizeZooming : border.size : 0;

    private bool IsInside(float factor)
    {
        var half = sizeDelta * factor / 2;
        return Math.Abs(anchoredPosition.X) < half.X && Math.Abs(anchoredPosition.Y) < half.Y;
    }
}
