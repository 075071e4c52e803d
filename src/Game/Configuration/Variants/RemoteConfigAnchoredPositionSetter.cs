namespace Korvath;

/// <summary>Spare: no variant places anything. Places an element where the variant says.</summary>
public class RemoteConfigAnchoredPositionSetter : AbstractRemoteConfigComponent
{
    [Optional] public RectTransform rectTransform;

    protected override void UpdateView()
    {
        if (!rectTransform.Exists())
            Tell("rectTransform is null");
        else if (RemoteConfigManager.Instance.OrNone()?.GetAssociatedSubject_Vector2(parameterKey) is { } position)
            rectTransform.AnchoredPosition = position;
        else
            Tell("anchoredPos has no value (is null)");
    }
}
