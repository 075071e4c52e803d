namespace Korvath;

/// <summary>Reports bundles that have changed: without a new hash in the server's list nobody fetches them again.</summary>
internal sealed class BundleCheck : IContentCheck
{
    private const string ListOfBundles = "/dlc_config.json";

    public void Check(ContentStore content)
    {
        foreach (var list in content.FilesIn("server").Where(static file => file.EndsWith(ListOfBundles, StringComparison.Ordinal)).ToArray())
            if (DLCConfig.Read(File.ReadAllText(content.Find(list)!)) is { } config)
                foreach (var group in config.GetConfigItems())
                    foreach (var bundle in group.bundleItems)
                        Check(content, list, $"{FolderOfPlatform(list)}/{group.folder}/{group.version}/{bundle.name}", bundle);
            else
                content.Report(new ContentFault(list, 1, "it is no list of bundles"));
    }

    private static void Check(ContentStore content, string list, string folder, DLCConfig.BundleItem bundle)
    {
        var files = content.FilesIn(folder).Select(file => (Path: file[(folder.Length + 1)..], File: content.Find(file)!)).ToArray();
        if (!BundleFiles.AreContent([.. files.Select(static file => file.Path)]))
            content.Report(new ContentFault(list, 1, $"there is no bundle '{folder}'"));
        else if (BundleFiles.Hash(files) is var hash && hash != bundle.hash)
            content.Report(new ContentFault(list, 1, $"'{bundle.name}' has changed: its hash is {hash}"));
    }

    /// <summary>The list lies in JSON/VERSION beside the folders of the groups.</summary>
    private static string FolderOfPlatform(string list) => list[..list.IndexOf("/JSON/", StringComparison.Ordinal)];
}
