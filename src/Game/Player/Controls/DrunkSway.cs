namespace Korvath;

/// <summary>What drink adds to steps and glances: offsets that wander from one target to the next.</summary>
public class DrunkSway
{
    private const float ChangeMinTime = 1;
    private const float ChangeMaxTime = 2;

    private PlayerVisualModifierData? _data;
    private Vector2 _moveOffset;
    private Vector2 _moveTarget;
    private float _moveChangeTime;
    private Vector2 _lookOffset;
    private Vector2 _lookTarget;
    private float _lookChangeTime;

    public void Use(PlayerVisualModifierData? data) => _data = data;

    /// <summary>The next step's sideways offset; he leans to the right more often.</summary>
    public float OfMovement()
    {
        if (_data is not { } data)
            return 0;
        if (IsDue(ref _moveChangeTime))
        {
            var side = Chance.Range(0, 2) == 1 ? 0.5f : -0.5f;
            _moveTarget = new Vector2(Chance.Range(side * data.drunkMoveRange, data.drunkMoveRange), 0);
        }
        return Follow(ref _moveOffset, _moveTarget, data.drunkMoveSpeed).X;
    }

    /// <summary>How far his view drifts in this frame. The data tells it for a sixtieth of a second.</summary>
    public Vector2 OfLook()
    {
        if (_data is not { } data)
            return Vector2.Zero;
        if (IsDue(ref _lookChangeTime))
            _lookTarget = new Vector2(Chance.Range(-data.drunkLookRange, data.drunkLookRange), Chance.Range(-data.drunkLookRange, data.drunkLookRange));
        return Follow(ref _lookOffset, _lookTarget, data.drunkLookSpeed) * (Time.Delta / Time.UsualFrame);
    }

    private static bool IsDue(ref float time)
    {
        time -= Time.Delta;
        if (time >= 0)
            return false;
        time = Chance.Range(ChangeMinTime, ChangeMaxTime);
        return true;
    }

    private static Vector2 Follow(ref Vector2 offset, Vector2 target, float speed) =>
        offset += (target - offset) * Time.Share(speed);
}
