namespace Korvath;

/// <summary>Spare: no variant changes a size. Makes an element as large as the variant says.</summary>
public class RemoteConfigRectSizeSetter : AbstractRemoteConfigComponent
{
    [Optional] public RectTransform rectTransform;

    protected override void UpdateView()
    {
        if (!rectTransform.Exists())
            Tell("rectTransform is null");
        else if (RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_Vector2(parameterKey) is { } size)
            rectTransform.Size = size;
        else
            Tell("size has no value (is null)");
    }
}
