using Engine.Rendering;

namespace Korvath;

/// <summary>The body burns away behind a glowing edge. Its eyes go out first.</summary>
public class DissolveDeath : AbstractFX
{
    private const float PowerPerSlice = 0.7833269f;

    /// <summary>Below it only flakes are left, and a whole shadow would lie there without a body.</summary>
    private const float LeastWithShadow = 0.35f;

    public bool applyMainShaderAtStart;
    public bool skinnedMeshes = true;
    public bool simpleMeshes;
    [Optional] public Shader? mainShader;
    public List<TextureItem> additionalTextures = [];
    public Shader dissolveShader;
    public Texture dissolvePattern;
    public Vector4 dissolveEmissionColor;
    public float dissolveSpeed = 0.1f;
    [Optional] public ParticleSystem? particlePrefab;
    [Optional] public Material? particleMaterial;
    public AnimItem eyeFadeAnim = new();
    public float _dissolveStartValue = 0.65f;
    public float _dissolveEndValue = 0.2f;

    private readonly List<Renderer> _renderers = [];
    private readonly List<Renderer> _shadowless = [];
    private float _sliceAmount;
    private float _dissolveSpeedMultiplier = 1;
    private bool _dissolve;
    private ParticleSystem? _particle;
    private Tween? _eyeFade;

    public override void ApplyMainShader()
    {
        if (!applyMainShaderAtStart || mainShader is null)
            return;
        foreach (var renderer in _renderers)
        {
            renderer.Material!.Shader = mainShader;
            foreach (var item in additionalTextures)
                renderer.Material.SetTexture(item.texturePropertyName, item.texture);
        }
    }

    public override void ShowFadeEffect() =>
        _eyeFade = Tween.Value(GameObject, eyeFadeAnim.startValue, eyeFadeAnim.endValue, eyeFadeAnim.animationTime, value =>
        {
            foreach (var renderer in _renderers)
                renderer.Material!.SetNumber(eyeFadeAnim.propertyName, value);
        });

    public override void ShowEffect(float speedMultiplier)
    {
        foreach (var renderer in _renderers)
        {
            var material = renderer.Material!;
            material.Shader = dissolveShader;
            material.SetTexture("_DissolveTex", dissolvePattern);
            material.SetTextureOffset("_DissolveTex", new Vector2(Chance.Range(1f, 10f), Chance.Range(1f, 10f)));
            material.SetNumber("_DissolvePower", _dissolveStartValue);
            material.SetColour("_DissolveEmissionColor", dissolveEmissionColor);
            material.SetNumber("_DissolveEmissionThickness", -0.001f);
        }
        _dissolve = true;
        _dissolveSpeedMultiplier = speedMultiplier;
        ShowParticles(true);
    }

    public override void HideEffect() { }

    public void ResetDissolveMaterials()
    {
        _dissolve = false;
        _sliceAmount = 0;
        foreach (var renderer in _shadowless)
            renderer.ThrowsShadow = true;
        _shadowless.Clear();
        UpdateMaterials();
    }

    protected override void OnEnabled()
    {
        _renderers.Clear();
        if (skinnedMeshes)
            _renderers.AddRange(GetComponentsBelow<FigureRenderer>(withHidden: true));
        if (simpleMeshes)
            _renderers.AddRange(GetComponentsBelow<ModelRenderer>(withHidden: true));
        if (!_particle.Exists())
            CreateParticles();
        ResetDissolveMaterials();
        ShowParticles(false);
    }

    protected override void OnUpdate()
    {
        if (!_dissolve)
            return;
        _sliceAmount -= Time.Delta * dissolveSpeed * _dissolveSpeedMultiplier;
        UpdateMaterials();
        if (_dissolve)
            return;
        _particle.OrNone()?.Stop();
        SendDeathComplete();
    }

    /// <summary>The next life has eyes that shine.</summary>
    protected override void OnDisabled() => _eyeFade?.Cancel();

    private void UpdateMaterials()
    {
        var power = _dissolveStartValue + _sliceAmount * PowerPerSlice;
        foreach (var renderer in _renderers)
        {
            if (renderer.SharedMaterial?.Shader != dissolveShader)
                continue;
            renderer.Material!.SetNumber("_DissolvePower", power);
            if (power < LeastWithShadow && renderer.ThrowsShadow)
            {
                renderer.ThrowsShadow = false;
                _shadowless.Add(renderer);
            }
            _dissolve &= power >= _dissolveEndValue;
        }
    }

    private void CreateParticles()
    {
        if (!particlePrefab.Exists())
            return;
        _particle = Copy(particlePrefab, Transform);
        _particle.Transform.LocalPosition = Vector3.Zero;
        _particle.Transform.LocalScale = Vector3.One;
        _particle.Surface = _renderers.Count > 0 ? _renderers[0] : null;
        if (particleMaterial is not null)
            _particle.Material = particleMaterial;
    }

    private void ShowParticles(bool isOn)
    {
        if (!_particle.Exists())
            return;
        _particle.Enabled = isOn;
        if (isOn)
            _particle.Play();
        else
            _particle.Stop();
    }

    public class TextureItem
    {
        public string texturePropertyName = "";
        public Texture texture;
    }

    /// <summary>A number of the material that goes from one value to another.</summary>
    public class AnimItem
    {
        public string propertyName = "_IntensityEmmis";
        public float startValue = 0.5f;
        public float endValue;
        public float animationTime = 1;
        public EasingType easingType = EasingType.easeInSine;
    }
}
