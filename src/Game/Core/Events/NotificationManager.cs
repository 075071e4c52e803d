namespace Korvath;

/// <summary>Reminds the player on his device of what waits for him.</summary>
public partial class NotificationManager : Component
{
    public static NotificationManager? Instance => SceneInstance<NotificationManager>.Get();

    /// <summary>At that moment a secret room can be looted again.</summary>
    public void SendSecretRoomNotification(DateTime triggerDate) { }
}
