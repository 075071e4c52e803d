using Engine.Rendering;

namespace Korvath;

/// <summary>Ice on a body that melts away. On a template it says how the ice looks.</summary>
public class DissolveIce : AbstractFX
{
    private const float MeltTime = 1;

    [Optional] public Shader? dissolveShader;
    [Optional] public Texture? dissolvePattern;

    /// <summary>How strong the ice is at first.</summary>
    public float dissolveStartValue = 0.9f;

    private readonly List<FigureRenderer> _renderers = [];
    private readonly List<Material?> defoultMaterial = [];
    private bool _dissolve;
    private Routine? hideEffect;

    public void Init(Shader? shader, Texture? pattern, float startValue) =>
        (dissolveShader, dissolvePattern, dissolveStartValue) = (shader, pattern, startValue);

    /// <summary>What comes back when the ice has melted; none while there is no ice. What skills show meanwhile belongs there.</summary>
    public Material? Under(Renderer renderer) =>
        (_dissolve || hideEffect is not null) && renderer is FigureRenderer figure && _renderers.IndexOf(figure) is >= 0 and var place ? defoultMaterial[place] : null;

    public override void ShowEffect(float speedMultiplier)
    {
        if (_dissolve || dissolveShader is null)
            return;
        if (hideEffect is null)
            RememberMaterials();
        StopRoutine(hideEffect);
        hideEffect = null;
        _dissolve = true;
        foreach (var renderer in _renderers)
        {
            var material = renderer.Material!;
            material.Shader = dissolveShader;
            material.SetNumber("_IntensityEmmis", dissolveStartValue);
            material.SetTexture("_Emission", dissolvePattern);
            material.SetTextureOffset("_Emission", new Vector2(Chance.Range(1f, 10f), Chance.Range(1f, 10f)));
        }
    }

    public override void HideEffect()
    {
        if (_dissolve && IsActiveAndEnabled)
            hideEffect = StartRoutine(IEMelt());
        _dissolve = false;
    }

    public override void ShowFadeEffect() { }

    /// <summary>The unit is taken back, and dressed anew before it returns.</summary>
    protected override void OnDisabled()
    {
        StopRoutine(hideEffect);
        hideEffect = null;
        _dissolve = false;
    }

    private void RememberMaterials()
    {
        _renderers.Clear();
        defoultMaterial.Clear();
        GameObject.GetComponentsBelow(_renderers, withHidden: true);
        foreach (var renderer in _renderers)
        {
            defoultMaterial.Add(renderer.Material);
            renderer.Material = new Material(renderer.Material!);
        }
    }

    /// <summary>The dead keep their ice: the effect of death takes over.</summary>
    private IEnumerator<Wait> IEMelt()
    {
        var glow = dissolveStartValue;
        for (var timer = 0f; timer < MeltTime; timer += Time.Delta)
        {
            glow = Math.Clamp(glow - Time.Delta, 0, 2);
            foreach (var renderer in _renderers)
                renderer.Material!.SetNumber("_IntensityEmmis", glow);
            yield return Wait.Frame;
        }
        hideEffect = null;
        if (GetComponent<UnitAI>() is not { unit.Alive: true })
            yield break;
        for (var i = 0; i < _renderers.Count; i++)
            _renderers[i].Material = defoultMaterial[i];
    }
}
