namespace Korvath;

/// <summary>Who plays on this device.</summary>
[Record]
public class AuthorizationAccount
{
    private AuthorizationManager.AuthorizationType type;
    private string token = "";
    private string name = "";
    private string nickName = "";

    public AuthorizationAccount() { }

    public AuthorizationAccount(AuthorizationManager.AuthorizationType type, string name, string nickName)
    {
        this.type = type;
        this.name = name;
        this.nickName = nickName;
    }

    public AuthorizationManager.AuthorizationType Type => type;

    /// <summary>His progress lies on this device alone.</summary>
    public bool IsGuest => type is AuthorizationManager.AuthorizationType.None or AuthorizationManager.AuthorizationType.Guest;

    /// <summary>Empty but for accounts that older versions stored.</summary>
    public string Token => token;

    /// <summary>What the provider calls the player.</summary>
    public string Name => name;

    /// <summary>What the game calls him.</summary>
    public string NickName
    {
        get => nickName;
        set
        {
            if (nickName == value)
                return;
            nickName = value;
            PlayerDataManager.Data.AddUploadData("account/nickName", SaveData.GetJson(value));
        }
    }

    public static AuthorizationAccount Parse(string json) => Json.Read<AuthorizationAccount>(json);

    public string ToJson() => Json.Write(this);
}
