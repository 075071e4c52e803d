using System.Text.Json;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;

namespace Services.Notifications;

/// <summary>Keeps the notices in the preferences. Those that fall due while the game runs appear on the desktop; for the others it is too late.</summary>
public sealed class LocalNotifications : INotifications
{
    private const string Key = "PendingNotifications";
    private const float SecondsBetweenLooks = 5;

    private readonly List<Notification> _pending = Read();

    public event Action<Notification>? Delivered;

    public event Action<Notification>? Expired;

    public IReadOnlyList<Notification> Pending => _pending;

    public void Initialize(string channel, string name, string description)
    {
        foreach (var late in TakeDue())
            Expired?.Invoke(late);
        _ = Watch();
    }

    public void Schedule(Notification notification)
    {
        _pending.RemoveAll(other => other.Id == notification.Id);
        if (notification.DeliveryTime > Device.UtcNow)
            _pending.Add(notification);
        Write();
    }

    public void Cancel(int id)
    {
        if (_pending.RemoveAll(notification => notification.Id == id) > 0)
            Write();
    }

    private static List<Notification> Read()
    {
        try
        {
            return JsonSerializer.Deserialize<List<Notification>>(Preferences.GetText(Key, "[]")) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private void Write() => Preferences.Set(Key, JsonSerializer.Serialize(_pending));

    private async Task Watch()
    {
        while (true)
        {
            await Wait.RealSeconds(SecondsBetweenLooks);
            foreach (var due in TakeDue())
            {
                if (!DesktopNotice.Show(due.Title, due.Body))
                    Log.Info($"{due.Title} - {due.Body}");
                Delivered?.Invoke(due);
            }
        }
    }

    private Notification[] TakeDue()
    {
        if (!_pending.Exists(static notification => notification.DeliveryTime <= Device.UtcNow))
            return [];
        var due = _pending.Where(notification => notification.DeliveryTime <= Device.UtcNow).ToArray();
        _pending.RemoveAll(due.Contains);
        Write();
        return due;
    }
}
