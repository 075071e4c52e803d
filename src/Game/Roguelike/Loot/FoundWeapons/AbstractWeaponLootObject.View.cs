using Engine.Rendering;

namespace Korvath;

// What is seen of it: model, name, stars and light.
public abstract partial class AbstractWeaponLootObject
{
    private const float StarStep = 0.12f;

    /// <summary>Metres that a model fills, however long the weapon is.</summary>
    private static readonly Vector2 Room = new(1.1f, 0.5f);

    public Transform _content;
    public Vector4 _selectedColor = new(1, 0.71f, 0.18f, 1);

    /// <summary>The size of its light while the button means this weapon.</summary>
    public Vector3 _sizeFXSelected = new(0.7f, 4, 1);
    public float _sizeAuraFXSelected = 3;
    public float _timeFXSizeChange = 0.4f;

    private GameObject? _weaponModel;
    private Routine? _createModel;
    private Routine? _selecting;
    private bool _isSelected;

    private int Perks => Weapon?.Ability.Count ?? 0;

    public void SetSelected(bool selected)
    {
        if (selected == _isSelected)
            return;
        _isSelected = selected;
        if (selected)
            Hud?.OfferTaking(ClickButtonUse);
        else
            Hud?.EndTaking(ClickButtonUse);
        if (_text.Exists())
            _text.Colour = selected ? _selectedColor : Vector4.One;
        _textOutline.OrNone()?.SetActive(selected);
        StopRoutine(_selecting);
        if (IsActiveAndEnabled && _fx.ElementAtOrDefault(Perks) is { } light)
            _selecting = StartRoutine(Resize(light, selected));
    }

    protected void Display()
    {
        if (WeaponData is not { } weapon || ShownWeapon.Find(weapon.itemID, _skinID) is not { } shown)
            return;
        InstantiateModel(shown.Skin);
        ShowText();
        ShowFX();
    }

    private void ShowText()
    {
        if (_text.Exists())
            _text.Content = WeaponData?.itemName ?? "";
        for (var i = 0; i < _stars.Count; i++)
        {
            _stars[i].SetActive(i < Perks);
            _stars[i].Transform.LocalPosition = new Vector3((i - (Perks - 1) / 2f) * StarStep, 0, 0);
        }
    }

    private void ShowFX()
    {
        for (var i = 0; i < _fx.Count; i++)
        {
            _fx[i].SetActive(i == Perks);
            Resize(_fx[i], _isSelected ? 1 : 0);
        }
    }

    private void InstantiateModel(SkinDataItem skin)
    {
        Destroy(_weaponModel);
        _weaponModel = null;
        StopRoutine(_createModel);
        _createModel = StartRoutine(MakeModel(skin));
    }

    /// <summary>Spreads the work over several frames, so that the fight doesn't stutter.</summary>
    private IEnumerator<Wait> MakeModel(SkinDataItem skin)
    {
        yield return Wait.Frame;
        if (skin.model.Path is not { Length: > 0 } path)
            yield break;
        var reading = Resources.PrefabAsync(path);
        if (!reading.IsCompleted)
            yield return Wait.For(reading);
        if (reading.Result is not { } template)
            yield break;
        var model = _weaponModel = template.Copy(_content);
        model.SetActive(false);
        yield return Wait.Frame;
        foreach (var part in model.GetComponentsBelow<Transform>(withHidden: true))
            part.GameObject.Layer = GameLayers.Default; // on the layer of the hands they would be drawn through walls
        WeaponModel.Dress(model, skin);
        yield return Wait.Frame;
        foreach (var mesh in model.GetComponentsBelow<ModelRenderer>(withHidden: true))
            StartRoutine(AppUtilities.IEUpdateSkinTextureFromDLC(skin, mesh));
        model.SetActive(true);
        WeaponModel.Place(model, _content, Room);
    }

    private IEnumerator<Wait> Resize(FXWeapon light, bool selected)
    {
        for (var time = 0f; time < _timeFXSizeChange; time += Time.Delta)
        {
            Resize(light, selected ? time / _timeFXSizeChange : 1 - time / _timeFXSizeChange);
            yield return Wait.Frame;
        }
        Resize(light, selected ? 1 : 0);
    }

    private void Resize(FXWeapon light, float share)
    {
        light.ray.SizeByAxis = Vector3.Lerp(light.defoultRaySize, _sizeFXSelected, share);
        light.aura.Size = float.Lerp(light.defoultAuraSize, _sizeAuraFXSelected, share);
    }

    /// <summary>The light of weapons with one number of perks.</summary>
    public class FXWeapon
    {
        public GameObject fx;
        public ParticleSystem aura;
        public ParticleSystem ray;
        public Vector3 defoultRaySize = new(0.4f, 3, 1);
        public float defoultAuraSize = 1.8f;

        public void SetActive(bool value) => fx.SetActive(value);
    }
}
