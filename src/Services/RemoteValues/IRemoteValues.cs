namespace Services.RemoteValues;

/// <summary>Values that a server sets for the running game. Answers come in a later frame; a failed activation throws.</summary>
public interface IRemoteValues
{
    /// <summary>Names this installation to the server; the token is a secret.</summary>
    Task<string> GetInstallationToken();

    /// <summary>What holds for keys that the server doesn't name: texts, numbers or flags.</summary>
    Task SetDefaults(IReadOnlyDictionary<string, object> defaults);

    /// <summary>Asks the server. Without an answer the values from before stay.</summary>
    Task Fetch();

    /// <summary>Takes what was fetched into use.</summary>
    Task Activate();

    /// <summary>The value in use; empty for an unknown key.</summary>
    RemoteValue Get(string key);
}
