namespace Korvath;

/// <summary>The secret rooms found in each level.</summary>
public class LevelSecretsList
{
    private readonly List<LevelSecrets> _list = [];

    /// <summary>A level that is known already keeps what was found; in any other those count that were looted on an earlier day. Each group counts its levels from 1:
    /// who asks by the number alone means the level that was added last, so it goes to the end.</summary>
    public void AddCurrentLevel(LocationGroupType group, int levelSerialNumber, IReadOnlyCollection<int> secrets)
    {
        var level = _list.Find(known => known.Group == group && known.LevelSerialNumber == levelSerialNumber)
            ?? new LevelSecrets(group, levelSerialNumber, new SecretState
            {
                opened = [.. secrets.Where(static number => PlayerLocalDataController.Instance.GetSecretLootLastTime(number).Length > 0)],
                total = secrets.Count,
            });
        _list.Remove(level);
        _list.Add(level);
    }

    public void OpenSecret(int levelSerialNumber, int number)
    {
        if (Find(levelSerialNumber) is not { } state || state.opened.Contains(number))
            return;
        state.opened.Add(number);
        HudMessages.ShowFindSecrets(state.opened.Count, state.total);
    }

    public SecretState GetLevelSecretsState(int levelSerialNumber) => Find(levelSerialNumber) ?? new SecretState();

    private SecretState? Find(int levelSerialNumber) => _list.FindLast(level => level.LevelSerialNumber == levelSerialNumber)?.State;

    public class SecretState
    {
        public List<int> opened = [];
        public int total;
    }

    private sealed record LevelSecrets(LocationGroupType Group, int LevelSerialNumber, SecretState State);
}
