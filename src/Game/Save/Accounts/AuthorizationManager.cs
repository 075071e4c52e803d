namespace Korvath;

/// <summary>Signs the player in and out.</summary>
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

    protected override void AwakeSingleton() { }
}
