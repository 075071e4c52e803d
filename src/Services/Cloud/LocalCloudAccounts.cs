using System.Text.Json;
using Engine.Scenes;
using Engine.Storage;

namespace Services.Cloud;

/// <summary>Accounts from a list. Whoever shows them to the player sets <see cref="Chooser"/>.</summary>
public sealed class LocalCloudAccounts(IReadOnlyList<CloudUser> accounts) : ICloudAccounts
{
    /// <summary>Asks the player for one of the accounts; none if he cancels.</summary>
    public Func<IReadOnlyList<CloudUser>, Task<CloudUser?>> Chooser { get; set; } = static _ => Task.FromResult<CloudUser?>(null);

    /// <summary>Reads a list such as [{"id":"ada","name":"Ada"}].</summary>
    public static CloudUser[] Parse(string json)
    {
        using var list = JsonDocument.Parse(json);
        return [.. list.RootElement.EnumerateArray().Select(entry => new CloudUser(entry.GetProperty("id").GetString()!, entry.GetProperty("name").GetString()!))];
    }

    public async Task<CloudUser?> SignIn(string provider)
    {
        await Wait.Frame;
        var chosen = await Chooser(accounts);
        if (chosen is not null)
            Preferences.Set(Key(provider), chosen.Id);
        return chosen;
    }

    public async Task<CloudUser?> SignInSilently(string provider)
    {
        await Wait.Frame;
        var last = Preferences.GetText(Key(provider));
        return accounts.FirstOrDefault(account => account.Id == last);
    }

    public void SignOut(string provider) => Preferences.Delete(Key(provider));

    private static string Key(string provider) => "SignedIn" + provider;
}
