namespace Korvath;

/// <summary>Knows all secret rooms of the game.</summary>
public class SecretsManager : Component
{
    /// <summary>An id has one digit for the rooms of a level.</summary>
    public const int IdsOfLevel = 10;

    public List<SecretLootData> secretLootDataList = [];

    public static SecretsManager? Instance => SceneInstance<SecretsManager>.Get();

    public SecretLootData? GetSecretLootData(int secretId) => secretLootDataList.Find(data => data.secretId == secretId);

    public List<SecretLootData> GetSecretsLootData(int globalNumberLocation) =>
        secretLootDataList.FindAll(data => data.secretId / IdsOfLevel == globalNumberLocation);
}
