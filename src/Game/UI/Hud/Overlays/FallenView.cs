using Engine.Interface;

namespace Korvath;

/// <summary>Tells who died with empty hands, or is still learning, that he did, and how far he came. Others read it in the window that shows what they lose.</summary>
public class FallenView : Component
{
    private const float Delay = 1;
    private const float FadeTime = 0.5f;

    [OnSameElement] public AlphaGroup cg;
    public Text line;
    public Text loss;

    public static FallenView? Instance => SceneInstance<FallenView>.Get();

    /// <param name="losesLoot">What he has collected doesn't come home with him.</param>
    public void Show(string words, bool losesLoot = false)
    {
        line.Content = words;
        loss.GameObject.SetActive(losesLoot);
        StartRoutine(Tell());
    }

    private IEnumerator<Wait> Tell()
    {
        yield return Wait.RealSeconds(Delay);
        while (LocationLoadManager.Instance.OrNone() is not { IsBusy: true }) // home is loaded behind a curtain, also for who dies there
        {
            cg.Alpha += Time.RealDelta / FadeTime;
            yield return Wait.Frame;
        }
        cg.Alpha = 0;
    }
}
