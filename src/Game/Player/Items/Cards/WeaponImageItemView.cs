namespace Korvath;

/// <summary>Spare: windows show weapons by <see cref="WeaponModel"/>. The picture of the chosen weapon. Another one comes out of a glow.</summary>
public class WeaponImageItemView : Component
{
    public Image iconImage;
    [Optional] public Outline outlineFx;

    /// <summary>Seconds for the glow to grow and fade.</summary>
    public float animationTime = 1;
    public float outlineAnimSizeMax = 20;
    [Optional] public AnimatedParticleItemView particleView;

    private Routine? _updating;

    public void UpdateView(string spriteName, bool showParticle)
    {
        if (!iconImage.Exists() || iconImage.SpriteName == spriteName)
            return;
        StopRoutine(_updating);
        _updating = StartRoutine(Change(spriteName));
        if (showParticle)
            particleView.OrNone()?.Show();
    }

    private IEnumerator<Wait> Change(string spriteName)
    {
        if (outlineFx.Exists())
        {
            Glow(0, outlineAnimSizeMax);
            yield return Wait.RealSeconds(animationTime / 2);
        }
        iconImage.SpriteName = spriteName;
        Glow(outlineAnimSizeMax, 0);
    }

    private void Glow(float from, float to)
    {
        if (!outlineFx.Exists())
            return;
        Tween.CancelAll(outlineFx.GameObject);
        Tween.Value(outlineFx.GameObject, from, to, animationTime / 2, size => outlineFx.Distance = new Vector2(size, 0));
    }
}
