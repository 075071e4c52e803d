using System.Security.Cryptography;
using System.Text.Json;

namespace Korvath;

/// <summary>The device's copy of the player's record.</summary>
internal static class LocalCopy
{
    private const string Key = "data.json";
    private const string DamagedKey = "data.json.damaged";

    public static bool Exists => Preferences.Has(Key);

    public static void Write(string encrypted) => Preferences.Set(Key, encrypted);

    public static void Delete() => Preferences.Delete(Key);

    /// <summary>A new player's record if there is none or none that can be read.</summary>
    public static SaveData Read(AuthorizationAccount account)
    {
        if (!Exists)
        {
            Log.Info("Create new local player!");
            return SaveData.Default(account);
        }

        var stored = Preferences.GetText(Key);
        try
        {
            var record = SaveData.Parse(AESCryptography.FromAes256(stored));
            Log.Info("Load local save success!");
            return record;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException or InvalidOperationException)
        {
            Log.Error(error.Message);
            Preferences.Set(DamagedKey, stored); // the next save writes over the original
            return SaveData.Default(account);
        }
    }
}
