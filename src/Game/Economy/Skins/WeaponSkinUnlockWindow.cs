namespace Korvath;

/// <summary>Presents a new skin: the weapon turns up, its name stands over it, and after a moment it is gone. Its own clip closes it.</summary>
public class WeaponSkinUnlockWindow : AbstractDialog
{
    /// <summary>What the next window shows.</summary>
    public static int weaponId = 12;
    public static int skinId;

    /// <summary>A window has closed.</summary>
    public static readonly BindableEvent onAnimationEnded = new();

    public Transform weaponRoot;

    /// <summary>Words in the background.</summary>
    public UIObjectGenerator lineGenerator;

    /// <summary>Each shows the skin's name.</summary>
    public List<Text> textList = [];

    public override void Close()
    {
        onAnimationEnded.Raise();
        base.Close();
    }

    public void PlayTextShowSound() => Play(SoundKeys.DEMO_TEXT_SHOW);

    public void PlayWeaponShowSound() => Play(SoundKeys.DEMO_WEAPON_SHOW);

    public void PlayWeaponHideSound() => Play(SoundKeys.DEMO_WEAPON_HIDE);

    public override void ShowSample()
    {
        (weaponId, skinId) = (WeaponSamples.Found.ID, WeaponSamples.Found.Skin);
        OnBackClick = static () => { };
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayTextShowSound();
    }

    protected override void OnStarted() => StartRoutine(Present());

    private IEnumerator<Wait> Present()
    {
        if (!SkinManager.IsLoaded)
            yield return Wait.Until(static () => SkinManager.IsLoaded);
        if (SkinManager.Instance.OrNone()?.GetSkinsByItemID(weaponId).FirstOrDefault(static skin => skin.ID == skinId) is not { } shown)
        {
            OnBackClick?.Invoke();
            yield break;
        }
        StartRoutine(new WeaponModel(this, weaponRoot).Show(shown.data));
        foreach (var text in textList)
            text.Content = shown.name;
        lineGenerator.Generate();
        lineGenerator.animationContainer.Animate(this);
    }

    private static void Play(string sound) => MainSoundManager.Instance.OrNone()?.PlayUISound(sound);
}
