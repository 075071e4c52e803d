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

    public AuthorizationManager() => isDontDestroyOnLoad = true;

    /// <summary>The account that has signed in; none if it failed or the player thought better of it.</summary>
    public static event Action<AuthorizationAccount?>? OnSignInSuccess;

    public static bool IsAuthorization => guest.IsAuthorization || IsAuthorizationOnServer;

    /// <summary>The player has an account whose progress the cloud keeps.</summary>
    public static bool IsAuthorizationOnServer => false;

    public static void SignIn(AuthorizationType type) => Provider(type)?.SignIn();

    public static void SignInSilently(AuthorizationAccount account) => Provider(account.Type)?.SignInSilently(account);

    public static void LogOut(AuthorizationType type) => Provider(type)?.LogOut();

    internal static void Announce(AuthorizationAccount? account) => OnSignInSuccess?.Invoke(account);

    protected override void AwakeSingleton() { }

    private static Authorization? Provider(AuthorizationType type) => type == AuthorizationType.Guest ? guest : null;
}
