namespace Services.Notifications;

public sealed class Notification
{
    public int Id { get; init; }
    public string Title { get; init; } = "";
    public string Body { get; init; } = "";
    public string Channel { get; init; } = "";

    /// <summary>In universal time.</summary>
    public DateTime DeliveryTime { get; init; }

    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";
    public int? BadgeNumber { get; init; }
    public bool Reschedule { get; init; }
}
