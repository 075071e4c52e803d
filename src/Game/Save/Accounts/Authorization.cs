using System.Globalization;

namespace Korvath;

/// <summary>One way to sign in.</summary>
public abstract class Authorization
{
    public bool IsAuthorization { get; protected set; }

    public abstract void SignIn();

    /// <summary>Signs a known account in without asking the player.</summary>
    public abstract void SignInSilently(AuthorizationAccount account);

    public virtual void LogOut() => IsAuthorization = false;
}

/// <summary>Plays without an account elsewhere: the progress stays on the device.</summary>
public sealed class GuestAuthorization : Authorization
{
    /// <summary>How a guest's name begins until he has one of his own.</summary>
    public const string GivenName = "Player";

    /// <summary>He has no name of his own yet: one that he chose may begin like that, too.</summary>
    public static bool IsGiven(string name) =>
        name.StartsWith(GivenName, StringComparison.Ordinal) && int.TryParse(name.AsSpan(GivenName.Length), NumberStyles.None, CultureInfo.InvariantCulture, out _);

    public static string NewName() => $"{GivenName}{Chance.Range(1, 999999)}";

    public static AuthorizationAccount NewAccount() => new(AuthorizationManager.AuthorizationType.Guest, "", NewName());

    public override void SignIn()
    {
        IsAuthorization = true;
        var account = NewAccount();
        PlayerDataManager.Load(account);
        AuthorizationManager.Announce(account);
    }

    public override void SignInSilently(AuthorizationAccount account)
    {
        IsAuthorization = true;
        AuthorizationManager.Announce(account);
    }
}
