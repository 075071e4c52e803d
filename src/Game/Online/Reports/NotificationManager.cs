using Services.Notifications;

namespace Korvath;

/// <summary>Reminds the player on his device of what waits for him.</summary>
public class NotificationManager : Component
{
    private const int SecretRoom = 0;
    private const int BigSale = 1;

    /// <summary>Logs each look at the pending notices.</summary>
    public bool debug;

    public string notificationChannelId = "game_channel0";

    private bool updatePendingNotifications;

    public static NotificationManager? Instance => SceneInstance<NotificationManager>.Get();

    private static INotifications Service => OutsideServices.Notifications;

    public void SendNotification(int id, string title, string body, DateTime deliveryTime, int? badgeNumber = null, bool reschedule = false, string channelId = "", string smallIcon = "", string largeIcon = "")
    {
        Service.Schedule(new Notification
        {
            Id = id,
            Title = title,
            Body = body,
            Channel = channelId.Length == 0 ? notificationChannelId : channelId,
            DeliveryTime = deliveryTime.ToUniversalTime(),
            BadgeNumber = badgeNumber,
            Reschedule = reschedule,
            SmallIcon = smallIcon,
            LargeIcon = largeIcon,
        });
        updatePendingNotifications = true;
        QueueEvent($"Queued notification {id} for {deliveryTime:HH:mm}");
    }

    public void CancelPendingNotificationItem(int notificationID)
    {
        Service.Cancel(notificationID);
        updatePendingNotifications = true;
        QueueEvent($"Cancelled notification {notificationID}");
    }

    /// <summary>At that moment a secret room can be looted again.</summary>
    public void SendSecretRoomNotification(DateTime triggerDate)
    {
        SendNotification(SecretRoom, MultiLanguages.SECRET_ROOM_NOTIFICATION_TITLE, MultiLanguages.SECRET_ROOM_NOTIFICATION_BODY, triggerDate);
        PlayerLocalDataController.Instance.IsSecretRoomNotificationSended.Value = true;
    }

    public void RemoveSecretRoomNotification() => CancelPendingNotificationItem(SecretRoom);

    public void SendBigSaleNotification(DateTime triggerDate) =>
        SendNotification(BigSale, MultiLanguages.BIG_SALE_NOTIFICATION_TITLE, MultiLanguages.BIG_SALE_NOTIFICATION_BODY, triggerDate);

    public void RemoveBigSaleNotification() => CancelPendingNotificationItem(BigSale);

    protected override void OnCreated() => SceneInstance<NotificationManager>.Keep(this);

    protected override void OnStarted()
    {
        Service.Delivered += OnDelivered;
        Service.Expired += OnExpired;
        Service.Initialize(notificationChannelId, "Default Game Channel", "Generic notifications");
    }

    protected override void OnUpdate()
    {
        if (!updatePendingNotifications)
            return;
        updatePendingNotifications = false;
        if (debug)
            Log.Info("Updating pending list.");
        foreach (var notification in Service.Pending)
            Log.Info($"Pending notification: {notification.Id} at {notification.DeliveryTime:u}");
    }

    protected override void OnPaused(bool paused) => updatePendingNotifications |= !paused;

    protected override void OnDestroyed()
    {
        Service.Delivered -= OnDelivered;
        Service.Expired -= OnExpired;
    }

    private static void QueueEvent(string eventText) => Log.Info($"Queueing event with text \"{eventText}\"");

    private void OnDelivered(Notification notification)
    {
        updatePendingNotifications = true;
        QueueEvent($"Notification {notification.Id} shown in the foreground");
    }

    private static void OnExpired(Notification notification) => QueueEvent($"Notification \"{notification.Title}\" expired and was not displayed");
}
