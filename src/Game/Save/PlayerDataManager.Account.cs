using System.Text.Json;

namespace Korvath;

public partial class PlayerDataManager
{
    private const string AccountKey = "Authorization";

    public static bool IsAuthorization => LoadAccount() is not null;

    /// <summary>The player may be about to choose between two copies of his progress: what the record is given until then could be lost.</summary>
    public static bool IsChoosing => ProgressComparison.IsAwaited || Instance.OrNone()?._question.Exists() == true;

    /// <summary>Who plays on this device; none at the very first start, or if what is stored is damaged.</summary>
    public static AuthorizationAccount? LoadAccount()
    {
        try
        {
            return Preferences.GetText(AccountKey) is { Length: > 0 } text ? AuthorizationAccount.Parse(text) : null;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Warning($"The stored account can't be read: {error.Message}");
            return null;
        }
    }

    public static void SaveAccount() => SaveAccount(Data.Account);

    public static void SaveAccount(AuthorizationAccount account) => Preferences.Set(AccountKey, account.ToJson());

    public static void RemoveAccount()
    {
        ProgressComparison.Drop();
        AuthorizationManager.LogOut();
        Preferences.Delete(AccountKey);
    }

    /// <summary>The player leaves his account, and his progress goes on as a guest's.</summary>
    public static void LogOut()
    {
        Data.SetAccount(BecomeGuest());
        SaveAccount();
        SaveAllData(); // also without any change of progress
    }

    /// <summary>Names the player. The name stands with his account too, since the record isn't written during a run.</summary>
    public static void SetNickName(string name)
    {
        var account = LoadAccount() ?? Data.Account; // the record may still be that of a guest
        Data.Account.NickName = account.NickName = name;
        SaveAccount(account);
        Save();
    }

    /// <summary>An account has signed in: its progress in the cloud is compared with the device's, unless the player is being asked about that already.</summary>
    public static void Load(AuthorizationAccount account)
    {
        SaveAccount(account);
        if (Instance.OrNone()?._question.Exists() != true)
            ProgressComparison.Begin(account);
    }

    /// <summary>The cloud's copy isn't the one any more with which the device's was compared.</summary>
    internal static void CompareAnew()
    {
        AuthorizationManager.IsCompared = false;
        if (LoadAccount() is { } account)
            Load(account);
    }

    /// <summary>Deletes the progress and begins anew as a guest who knows the tutorials.</summary>
    public static void ResetSaving(bool removeOnServer) => Instance.OrNone()?.BeginAnew(removeOnServer);

    /// <summary>He keeps his name.</summary>
    private static AuthorizationAccount BecomeGuest()
    {
        var guest = new AuthorizationAccount(AuthorizationManager.AuthorizationType.Guest, "", Data.Account.NickName);
        RemoveAccount();
        AuthorizationManager.SignInSilently(guest);
        return guest;
    }

    /// <summary>The cloud can be reached, or can't.</summary>
    private void Initialize(bool connected)
    {
        if (LoadAccount() is not { } account)
            AuthorizationManager.SignIn(AuthorizationManager.AuthorizationType.Guest);
        else if (!connected)
            return;
        else if (account.Token.Contains("Google") || account.Token.Contains("Facebook"))
            AuthorizationManager.SignIn(account.Type);
        else
            AuthorizationManager.SignInSilently(account);
    }

    private void BeginAnew(bool removeOnServer)
    {
        _saving.Stop();
        LocalCopy.Delete();
        if (removeOnServer)
            DatabaseAccess.Reset(); // logged out, it would be refused
        RemoveAccount();
        Notes.ForgetPlayer();
        CloudCopy.ForgetMoney();

        var tutorial = Data.Tutorial;
        var account = GuestAuthorization.NewAccount();
        Use(SaveData.Default(account));
        Data.Tutorial.SetTutorial(tutorial);
        Data.Locations.Add(new LocationSave(0, LocationGroupType.Classic, opened: true));
        Data.Locations.Add(new LocationSave(1, LocationGroupType.Classic, opened: true));
        Data.Locations[0]!.SetFreeWave(0, 2);
        Data.Locations.GlobalWave = 2;
        Data.SetDate();
        SaveAccount(account);
        _saving.Start(Data);
        Preferences.Write(); // what he wanted to be rid of doesn't come back, whatever ends the program now
        AuthorizationManager.SignInSilently(account);
        if (Host.Current.Scenes.Active.Name != MenuScene)
            BeginScene(isAnotherPlayer: true);
    }
}
