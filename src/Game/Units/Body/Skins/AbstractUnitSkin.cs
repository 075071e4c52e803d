using Engine.Rendering;

namespace Korvath;

/// <summary>A unit's body: its model, its looks and the points by which others find their way on it.</summary>
public abstract class AbstractUnitSkin : Component
{
    public float defaultScale = 1;
    [RunTime] public float scaleMultiplier = 1;
    public bool hasBlood = true;
    [RunTime] public Vector4 bloodColor = Vector4.One;
    public SkinMaterial skinMaterial = new();
    [Optional] public Material? burntMaterial;
    public List<SkinEffect> skinEffects = [];
    [Optional, OnSameElement] public AbstractFX? deathFX;
    [Optional] public AbstractFX? burnFX;

    /// <summary>Lies over the body once it has been frozen.</summary>
    [RunTime] public DissolveIce? ice;

    private readonly List<Renderer> _renderers = [];
    private Vector2 _textureOffset;
    private Vector2 _textureScale = Vector2.One;
    private Transform? _centerTransform;

    /// <summary>The middle of the body.</summary>
    public virtual Transform CenterTransform => _centerTransform.OrNone() ?? Transform;

    public float skinScale => defaultScale * scaleMultiplier;

    /// <summary>The material with one of the cells that show the texture: the one with this number, or one that is drawn anew for each life.</summary>
    public Material? GetNormalMaterial(string textureName, int? clothes = null)
    {
        _textureScale = GetTextureScale();
        _textureOffset = GetTextureOffset(textureName, clothes);
        return skinMaterial.material;
    }

    public Material? GetBurntMaterial() => burntMaterial;

    public Vector2 GetTextureScale() => new(1f / skinMaterial.columnsCount, 1f / skinMaterial.rowsCount);

    public Vector2 GetTextureOffset(string textureName, int? clothes = null) =>
        GetTextureCoords(textureName, clothes) is { } cell ? new Vector2(cell.col - 1, cell.row - 1) * GetTextureScale() : Vector2.Zero;

    /// <summary>The cell with this number or one drawn anew, or none for an unknown name.</summary>
    public TextureCoord? GetTextureCoords(string textureName, int? clothes = null)
    {
        if (skinMaterial.skinTextureList.Find(item => item.skinTextureName == textureName) is not { } texture)
        {
            Log.Once(LogLevel.Warning, $"The skin '{Name}' has no texture '{textureName}'.", this);
            return null;
        }
        var cells = texture.textureCoords;
        return cells.Count == 0 ? new TextureCoord() : cells[(clothes ?? Chance.Range(0, cells.Count)) % cells.Count];
    }

    /// <summary>Shows the drawn cell.</summary>
    public void SetMaterialProperties(Material material)
    {
        foreach (var property in skinMaterial.materialPropertyNames)
        {
            material.SetTextureScale(property, _textureScale);
            material.SetTextureOffset(property, _textureOffset);
        }
    }

    /// <summary>Switches a named effect on or off.</summary>
    public void ShowEffect(string effectName, bool show)
    {
        if (FindEffect(effectName) is not { } effect)
            return;
        foreach (var renderer in FindRenderers())
            foreach (var property in effect.properties)
                if (FindLook(renderer, property.propertyName) is not null)
                    SetMaterialProperty(renderer, property.propertyName, show ? property.activePropertyValue : property.inactivePropertyValue);
    }

    /// <summary>0 is the smaller of the effect's two values, 100 the larger.</summary>
    public void ShowEffect(string effectName, float percent)
    {
        if (FindEffect(effectName) is not { } effect)
            return;
        foreach (var renderer in FindRenderers())
            foreach (var property in effect.properties)
                FindLook(renderer, property.propertyName)?.SetNumber(property.propertyName, property.ValueAt(percent));
    }

    public void SetMaterialProperty(Renderer renderer, string propertyName, PropertyItem value)
    {
        void Show(float number) => FindLook(renderer, propertyName)?.SetNumber(propertyName, number);
        if (value.type == MaterialPropertyType.BOOL)
            Show(value.Final);
        else
            Tween.Value(renderer.GameObject, FindLook(renderer, propertyName)?.GetNumber(propertyName) ?? 0, value.f, value.changeTime, Show).InRealTime();
    }

    public void ShowBurnEffect() => burnFX.OrNone()?.ShowEffect(1);

    public void HideBurnEffect() => burnFX.OrNone()?.HideEffect();

    public void ApplyMainShader() => deathFX.OrNone()?.ApplyMainShader();

    public void ShowEyeFadeOutEffect() => deathFX.OrNone()?.ShowFadeEffect();

    public void ShowDeathEffect(float speedMultiplier)
    {
        deathFX.OrNone()?.ShowEffect(speedMultiplier);
        foreach (var thing in GetComponentsBelow<Worn>())
            thing.Vanish();
    }

    protected override void OnStarted()
    {
        if (_centerTransform.Exists())
            return;
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var part in GetComponentsBelow<Transform>(withHidden: true))
            (sum, count) = (sum + part.Position, count + 1);
        _centerTransform = new GameObject("CenterTransform").Copy(Transform).Transform;
        _centerTransform.Position = sum / count;
    }

    /// <summary>Its effects end at once: nobody would see them fade.</summary>
    protected override void OnDisabled()
    {
        foreach (var renderer in FindRenderers())
        {
            Tween.CancelAll(renderer.GameObject);
            foreach (var effect in skinEffects)
                foreach (var property in effect.properties)
                    if (renderer.SharedMaterial?.Has(property.propertyName) == true)
                        renderer.Material!.SetNumber(property.propertyName, property.inactivePropertyValue.Final);
        }
    }

    /// <summary>The renderer's own material, perhaps under ice, if it has such a property.</summary>
    private Material? FindLook(Renderer renderer, string property)
    {
        var frozen = ice.OrNone()?.Under(renderer);
        return (frozen ?? renderer.SharedMaterial)?.Has(property) == true ? frozen ?? renderer.Material : null;
    }

    private SkinEffect? FindEffect(string effectName)
    {
        foreach (var effect in skinEffects)
            if (effect.effectName == effectName)
                return effect;
        return null;
    }

    private List<Renderer> FindRenderers()
    {
        _renderers.Clear();
        GameObject.GetComponentsBelow(_renderers, withHidden: true);
        return _renderers;
    }
}

/// <summary>The body of a zombie.</summary>
public class ZombieUnitSkin : AbstractUnitSkin;
