using Engine.Platform.Launch;
using Services.Cloud;

namespace Korvath;

/// <summary>The cloud's database and accounts as this run reaches them.</summary>
public static class CloudServices
{
    /// <summary>Without it the cloud lies beside the device's own data.</summary>
    public static readonly Option<string> File = new("--cloud", "FILE", "the cloud's file, which several devices may share", OptionValue.Text);

    private static ICloudDatabase? _database;
    private static ICloudAccounts? _accounts;

    public static ICloudDatabase Database
    {
        get => _database ??= new LocalCloudDatabase(FileOf(Host.Current.Options));
        set => _database = value;
    }

    public static ICloudAccounts Accounts
    {
        get => _accounts ??= new LocalCloudAccounts(ReadAccounts()) { Chooser = AccountWindow.Ask };
        set => _accounts = value;
    }

    private static string? FileOf(HostOptions options) =>
        options.CommandLine.Has(File) ? options.CommandLine.Get(File, "")
            : options.DataFolder is { } folder ? Path.Combine(folder, "cloud.json") : null;

    private static CloudUser[] ReadAccounts() =>
        Host.Current.Content.Find("server/accounts.json") is { } file ? LocalCloudAccounts.Parse(System.IO.File.ReadAllText(file)) : [];
}
