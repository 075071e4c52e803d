namespace Korvath;

/// <summary>Keeps a counter with the player's record: with each loaded one it follows that one's value.</summary>
internal sealed class FollowedValue(Component owner, Func<SaveData, EventValue<int>> find, Action<int> show)
{
    private EventValue<int>? _followed;

    public void Begin()
    {
        PlayerDataManager.OnLoaded += Follow;
        if (PlayerDataManager.IsInitialize)
            Follow();
    }

    public void End() => PlayerDataManager.OnLoaded -= Follow;

    private void Follow()
    {
        var value = find(PlayerDataManager.Data);
        if (ReferenceEquals(value, _followed))
            return;
        _followed = value;
        value.AddListenerAndRun(owner, money =>
        {
            if (ReferenceEquals(value, _followed))
                show(money);
        });
    }
}
