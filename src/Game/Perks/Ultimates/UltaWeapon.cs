using Engine.Animation;
using Engine.Rendering;

namespace Korvath;

/// <summary>What an ultimate is fired with. It hangs out of sight and swings about the player's eye into the picture.</summary>
public class UltaWeapon : Component
{
    private const float SwingTime = 0.5f;

    public Vector3 defaultLocalRotation = new(-90, 0, 0);
    public Vector3 attackLocalRotation = new(3.25f, -3.3f, 0);

    /// <summary>Its muzzle.</summary>
    public Transform point;

    /// <summary>What takes the ultimate's colour in the materials that have it.</summary>
    public string materialColorPropertyName = "_EmissionColor";
    public SoundEventItem activateSound = new();
    public SoundEventItem deactivateSound = new();

    private readonly List<Renderer> _rr = [];
    private PlayerHealthController? _player;
    private Routine? _selectCor;
    private bool _isInitialized;

    public void Init(Transform parent)
    {
        Transform.SetParent(parent, keepWorld: false);
        Transform.LocalPosition = Vector3.Zero;
        PlayerWeaponHandsView.DrawWithHands(Transform);
        GameObject.GetComponentsBelow(_rr, withHidden: true);
        _rr.RemoveAll(renderer => renderer.SharedMaterial?.Has(materialColorPropertyName) != true);
        activateSound.Init();
        deactivateSound.Init();
        _player = PlayerHealthController.Instance.OrNone();
        _player?.onPlayerDeath.Add(Rest);
        LocationLoadManager.onLevelLoaded += Rest;
        Rest();
        _isInitialized = true;
    }

    /// <summary>Swings into view, fires, and swings back; a second call begins anew from where it is.</summary>
    public void Use(AbstractUltimateBonus ultimate)
    {
        if (!_isInitialized)
            return;
        StopRoutine(_selectCor);
        _selectCor = StartRoutine(IESelect(ultimate));
        foreach (var renderer in _rr)
            renderer.Material!.SetColour(materialColorPropertyName, ultimate.weaponColor);
    }

    protected override void OnUpdate()
    {
        activateSound.UpdateAttributes(GameObject);
        deactivateSound.UpdateAttributes(GameObject);
    }

    protected override void OnDestroyed()
    {
        _player.OrNone()?.onPlayerDeath.Remove(Rest);
        LocationLoadManager.onLevelLoaded -= Rest;
        foreach (var sound in (ReadOnlySpan<SoundEventItem>)[activateSound, deactivateSound])
        {
            sound.Stop(SoundStop.AtOnce);
            sound.Release();
        }
    }

    private void Rest(int level) => Rest();

    /// <summary>The fight is over, whatever was about to be fired.</summary>
    private void Rest()
    {
        StopRoutine(_selectCor);
        Transform.LocalAngles = defaultLocalRotation;
    }

    /// <summary>An ultimate that needs no such thing still waits for the one that is there.</summary>
    private IEnumerator<Wait> IESelect(AbstractUltimateBonus ultimate)
    {
        if (!ultimate.HasWeapon)
        {
            yield return Wait.Seconds(SwingTime);
            ultimate.Use(point);
            yield break;
        }
        activateSound.Play();
        foreach (var step in Swing(attackLocalRotation, EasingType.easeOutBack))
            yield return step;
        ultimate.Use(point);
        yield return Wait.Seconds(ultimate.GetDurationSeconds());
        deactivateSound.Play();
        foreach (var step in Swing(defaultLocalRotation, EasingType.easeInBack))
            yield return step;
    }

    /// <summary>It is heavy: it goes a little too far before it holds still, and heaves before it drops.</summary>
    private IEnumerable<Wait> Swing(Vector3 angles, EasingType easing)
    {
        var (from, goal) = (Transform.LocalRotation, Turn.FromAngles(angles.X, angles.Y, angles.Z));
        for (var elapsed = 0f; elapsed < SwingTime;)
        {
            elapsed += Time.Delta;
            Transform.LocalRotation = Quaternion.Slerp(from, goal, Easing.Apply(easing, Math.Min(1, elapsed / SwingTime)));
            yield return Wait.EndOfFrame;
        }
    }
}
