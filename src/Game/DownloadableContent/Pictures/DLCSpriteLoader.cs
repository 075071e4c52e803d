namespace Korvath;

/// <summary>Spare: windows hear of new pictures by <see cref="AbstractOfferWindow"/>. Loads an image's sprite anew whenever pictures have arrived, among which may be a newer one.</summary>
public class DLCSpriteLoader : Component
{
    [Optional, OnSameElement, Authored] private Image? _image;

    private string _spriteName = "";

    public void UpdateView()
    {
        if (_image.Exists() && _spriteName.Length > 0)
            _image.SetAddressableSprite(_spriteName);
    }

    protected override void OnCreated()
    {
        _spriteName = _image.OrNone()?.SpriteName ?? "";
        DLC_Unpacker.Instance.OrNone()?.onSpriteDlcLoaded.Add(UpdateView);
    }

    protected override void OnStarted() => UpdateView();

    protected override void OnDestroyed() => DLC_Unpacker.Instance.OrNone()?.onSpriteDlcLoaded.Remove(UpdateView);
}
