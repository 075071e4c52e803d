using Korvath.Storage;
using Services.Cloud;

namespace Korvath;

/// <summary>Signs the player in and out. Who is signed in stays so across scenes.</summary>
public partial class AuthorizationManager : Singleton<AuthorizationManager>
{
    /// <summary>The numbers are stored.</summary>
    public enum AuthorizationType
    {
        None = -1,
        Guest = 0,
        Google = 1,
        Facebook = 2,
        Apple = 3,
    }

    private static readonly GuestAuthorization guest = new();
    private static readonly CloudAuthorization google = new(AuthorizationType.Google);
    private static readonly CloudAuthorization facebook = new(AuthorizationType.Facebook);
    private static readonly StoredString userId = new("UserID");
    private static string? _comparedUserId;
    private static CloudUser? _user;

    public AuthorizationManager() => isDontDestroyOnLoad = true;

    /// <summary>The account that has signed in; none if it failed or the player thought better of it.</summary>
    public static event Action<AuthorizationAccount?>? OnSignInSuccess;

    public static bool IsAuthorization => guest.IsAuthorization || IsAuthorizationOnServer;

    /// <summary>The player has an account whose progress the cloud keeps.</summary>
    public static bool IsAuthorizationOnServer => google.IsAuthorization || facebook.IsAuthorization;

    /// <summary>The cloud's name for the player; known before he has signed in again.</summary>
    public static string UserId => userId.Value ?? "";

    public static CloudUser? User
    {
        get => _user;
        internal set
        {
            _user = value;
            userId.Value = value?.Id;
        }
    }

    /// <summary>The user's record in the cloud was read in this run and compared with the device's. Before, nobody may write there.</summary>
    internal static bool IsCompared
    {
        get => _user is not null && _comparedUserId == _user.Id;
        set => _comparedUserId = value ? _user?.Id : null;
    }

    public static void SignIn(AuthorizationType type) => Provider(type)?.SignIn();

    public static void SignInSilently(AuthorizationAccount account) => Provider(account.Type)?.SignInSilently(account);

    public static void LogOut(AuthorizationType type)
    {
        IsCompared = false;
        Provider(type)?.LogOut();
    }

    /// <summary>Whoever is signed in; that may be somebody else than the record's player, as long as the copies weren't compared.</summary>
    public static void LogOut()
    {
        foreach (var type in (ReadOnlySpan<AuthorizationType>)[AuthorizationType.Guest, AuthorizationType.Google, AuthorizationType.Facebook])
            LogOut(type);
    }

    internal static void Announce(AuthorizationAccount? account) => OnSignInSuccess?.Invoke(account);

    protected override void AwakeSingleton() { }

    private static Authorization? Provider(AuthorizationType type) => type switch
    {
        AuthorizationType.Guest => guest,
        AuthorizationType.Google => google,
        AuthorizationType.Facebook => facebook,
        _ => null,
    };
}
