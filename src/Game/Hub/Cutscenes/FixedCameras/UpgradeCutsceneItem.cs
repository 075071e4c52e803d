namespace Korvath;

/// <summary>Shows how one part of a build is installed.</summary>
public class UpgradeCutsceneItem : Cutscene
{
    private const float EffectTime = 5;
    private const float SoundTime = 0.5f;

    /// <summary>The part's place in the build.</summary>
    public int detailId;

    /// <summary>Sparks before the part is there, and for how long.</summary>
    public bool hasStartEffect = true;
    [Optional] public Transform? startEffectPoint;
    [Optional] public GameObject? startEffectPrefab;
    public float startEffectTime;

    /// <summary>Lets the part appear.</summary>
    [Optional] public FadeShaderFX? objectFX;
    [Optional] public GameObject? spawnEffectPrefab;
    [Optional] public Transform? spawnEffectPoint;
    [SoundKey] public string installSoundTag = "";

    protected override void DoAction() => StartRoutine(Install());

    private static void ShowEffect(GameObject? prefab, Transform? point, Transform? parent)
    {
        if (prefab.Exists() && point.Exists())
            Destroy(prefab.Copy(point.Position, point.Rotation, parent), after: EffectTime);
    }

    private IEnumerator<Wait> Install()
    {
        if (hasStartEffect)
        {
            ShowEffect(startEffectPrefab, startEffectPoint, startEffectPoint);
            yield return Wait.Seconds(startEffectTime);
        }
        MainSoundManager.Instance.OrNone()?.PlayUISound(installSoundTag);
        yield return Wait.Seconds(SoundTime);
        if (objectFX.Exists())
        {
            objectFX.objectRoot.SetActive(true);
            objectFX.ShowFX();
        }
        ShowEffect(spawnEffectPrefab, spawnEffectPoint, parent: null);
    }
}
