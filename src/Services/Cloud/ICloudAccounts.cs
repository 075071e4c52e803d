namespace Services.Cloud;

/// <summary>Who is signed in.</summary>
public sealed record CloudUser(string Id, string Name);

/// <summary>Signs players in with accounts that they have elsewhere.</summary>
public interface ICloudAccounts
{
    /// <summary>Lets the player choose; none if he thinks better of it.</summary>
    Task<CloudUser?> SignIn(string provider);

    /// <summary>Takes the account that signed in last, without a question; none if there is none.</summary>
    Task<CloudUser?> SignInSilently(string provider);

    void SignOut(string provider);
}
