using Engine.Physics;

namespace Korvath;

/// <summary>A practice target that falls over and stands up again.</summary>
public class TargetDamage : Component
{
    /// <summary>The part that tilts.</summary>
    public Transform obj;

    /// <summary>Shots pass while it lies.</summary>
    [Optional] public ModelCollider col;
    public int healthMax = 1;
    public Vector3 defaultAngles;
    public Vector3 deadAngles = new(80, 0, 0);
    public float animTime = 0.5f;

    /// <summary>It stands up again; otherwise it goes.</summary>
    public bool reborn = true;
    public float delayToReborn = 2;
    public SoundReference hitSoundEvent;

    private int _health;
    private bool _canGetDamage = true;

    public void ApplyDamage(int damage, bool explosion)
    {
        if (!_canGetDamage)
            return;
        _health -= damage;
        if (_health < 1)
            StartRoutine(Fall());
        Sounds.Play(hitSoundEvent, GameObject);
    }

    public virtual void Deactivate() => GameObject.SetActive(false);

    protected override void OnDisabled()
    {
        obj.LocalAngles = defaultAngles;
        StandUp();
    }

    private IEnumerator<Wait> Fall()
    {
        _canGetDamage = false;
        SwitchCollider(false);
        Tilt(defaultAngles, deadAngles, animTime / 2, EasingType.easeOutSine);
        yield return Wait.Seconds(animTime / 2 + (reborn ? delayToReborn : 0));
        if (!reborn)
        {
            Deactivate();
            yield break;
        }
        Tilt(deadAngles, defaultAngles, animTime, EasingType.easeOutBounce);
        yield return Wait.Seconds(animTime);
        StandUp();
    }

    private void Tilt(Vector3 from, Vector3 to, float seconds, EasingType easing) =>
        Tween.Value(obj.GameObject, 0, 1, seconds, share => obj.LocalAngles = Vector3.Lerp(from, to, share)).Ease(easing);

    private void StandUp()
    {
        _canGetDamage = true;
        _health = healthMax;
        SwitchCollider(true);
    }

    private void SwitchCollider(bool isOn)
    {
        if (col.Exists())
            col.Enabled = isOn;
    }
}
