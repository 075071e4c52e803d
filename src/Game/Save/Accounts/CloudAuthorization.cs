/*
 * Runs a provider's sign-in and carries its outcome into the game. Both sign-in methods start
 * Finish without awaiting it, so callers learn the outcome through AuthorizationManager.Announce:
 * an account after success, null if no user came or an error was caught. Enter handles the
 * success, where isSilent only leaves out the login events.
 */
using Services.Cloud;

namespace Korvath;

/// <summary>Signs in with an account from elsewhere, whose progress the cloud keeps.</summary>
public sealed class CloudAuthorization(AuthorizationManager.AuthorizationType type) : Authorization
{
    private readonly string _provider = type.ToString();

    public override void SignIn() => _ = Finish(CloudServices.Accounts.SignIn(_provider), isSilent: false);

    public override void SignInSilently(AuthorizationAccount account) => _ = Finish(CloudServices.Accounts.SignInSilently(_provider), isSilent: true);

    public override void LogOut()
    {
        base.LogOut();
        CloudServices.Accounts.SignOut(_provider);
    }

    private async Task Finish(Task<CloudUser?> signIn, bool isSilent)
    {
        try
        {
            if (await signIn is { } user)
                Enter(user, isSilent);
            else
                AuthorizationManager.Announce(null);
        }
        catch (Exception error)
        {
            Log.Warning($"SignInWithCredentialAsync encountered an error: {error.Message}");
            AuthorizationManager.Announce(null);
        }
    }

    private void Enter(CloudUser user, bool isSilent)
    {
        AuthorizationManager.User = user;
        var nickName = PlayerDataManager.Data.Account.NickName;
        // A given name such as Player123 yields to the provider's name; PlayerOne stays, as no
        // number follows the prefix.
        if (GuestAuthorization.IsGiven(nickName))
            nickName = user.Name;
        var account = new AuthorizationAccount(type, user.Name, nickName);
        var events = UniversalEventManager.Instance.OrNone();
        if (!isSilent)
        {
            events?.AddEvent($"Cloudsave: Login.{_provider}.Success");
            events?.LogCloudEvent("Cloudsave_Login", "Platform", _provider);
        }
        PlayerDataManager.Load(account);
        // Set before Announce, so that listeners already find IsAuthorizationOnServer true.
        IsAuthorization = true;
        AuthorizationManager.Announce(account);
        events?.AddEvent($"UserID: {user.Id}");
        events?.LogCloudEvent("UserID", "UserID", user.Id);
    }
}
