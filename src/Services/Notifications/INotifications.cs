namespace Services.Notifications;

/// <summary>Shows the player a notice at a later moment, also while the game isn't played.</summary>
public interface INotifications
{
    /// <summary>Shown while the game runs.</summary>
    event Action<Notification>? Delivered;

    /// <summary>Its moment passed without being shown.</summary>
    event Action<Notification>? Expired;

    IReadOnlyList<Notification> Pending { get; }

    /// <summary>Names a kind of notices, which the player may switch off in his system.</summary>
    void Initialize(string channel, string name, string description);

    /// <summary>One of the same number takes the place of the earlier one. What lies in the past is no news any more, and dropped.</summary>
    void Schedule(Notification notification);

    void Cancel(int id);
}
