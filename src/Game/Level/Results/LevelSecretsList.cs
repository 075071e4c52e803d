namespace Korvath;

/// <summary>The secret rooms found in each level.</summary>
public class LevelSecretsList
{
    private readonly List<LevelSecrets> _list = [];

    /// <summary>A level that is known already keeps what was found.</summary>
    public void AddCurrentLevel(int levelSerialNumber, int totalSecrets)
    {
        if (Find(levelSerialNumber) is null)
            _list.Add(new LevelSecrets(levelSerialNumber, new SecretState { total = totalSecrets }));
    }

    public void OpenSecret(int levelSerialNumber, int number)
    {
        if (Find(levelSerialNumber) is not { } state || state.opened.Contains(number))
            return;
        state.opened.Add(number);
        GameGUIManager.Instance.OrNone()?.ShowFindSecrets(state.opened.Count, state.total);
    }

    public SecretState GetLevelSecretsState(int levelSerialNumber) => Find(levelSerialNumber) ?? new SecretState();

    private SecretState? Find(int levelSerialNumber) => _list.Find(level => level.LevelSerialNumber == levelSerialNumber)?.State;

    public class SecretState
    {
        public List<int> opened = [];
        public int total;
    }

    private sealed record LevelSecrets(int LevelSerialNumber, SecretState State);
}
