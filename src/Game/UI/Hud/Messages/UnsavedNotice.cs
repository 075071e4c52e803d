namespace Korvath;

/// <summary>Tells the player that the disk takes nothing, once, before he plays for hours in vain.</summary>
public class UnsavedNotice : Component
{
    private bool _isTold;

    /// <summary>The player believes that something is safe now: if it isn't, he hears it again.</summary>
    public static void Remind()
    {
        if (SceneInstance<UnsavedNotice>.Get() is { } notice)
            notice._isTold = false;
    }

    protected override void OnUpdate()
    {
        if (_isTold == Preferences.IsFailing)
            return;
        _isTold = Preferences.IsFailing;
        if (_isTold)
            MessageViewManager.Instance.OrNone()?.ShowNotification(GameMessageType.NotSaved, GameMessageGroup.Important, 0);
    }
}
