namespace Services.Events;

/// <summary>Takes reports of what the player does. A value may be a text, a number, another map or nothing.</summary>
public interface IEventTracker
{
    void Report(string name, IReadOnlyDictionary<string, object?>? parameters = null);
}
