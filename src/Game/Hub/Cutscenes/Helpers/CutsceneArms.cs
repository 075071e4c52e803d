namespace Korvath;

/// <summary>The player's arms in a scripted scene; their clips call it.</summary>
public class CutsceneArms : Component
{
    [RunTime] public BindableEvent onHit = new();
    [SoundKey] public string soundKey = "";

    [Authored, Optional, OnSameElement] private Animator? _animator;

    public Animator? Animator => _animator.OrNone();

    public void UseItem() => GameObject.SetActive(true);

    public void StopUseItem() => GameObject.SetActive(false);

    public void PlayCutsceneSound() => MainSoundManager.Instance.OrNone()?.PlayUISound(soundKey);

    public void OnHit() => onHit.Raise();
}
