namespace Korvath;

/// <summary>Keeps the cloud's copy up to date. Its date stands for complete contents, because at equal dates that copy wins:
/// it is sent last, and where a single change may be missing the whole record goes.</summary>
internal static class CloudCopy
{
    private const string Date = "date";

    private static SaveData? _sending;
    private static bool _hasNewer;

    /// <summary>Sends what waits. What the cloud can't take yet waits on.</summary>
    public static void Send(SaveData record)
    {
        if (record.Account.Type is AuthorizationManager.AuthorizationType.Guest or AuthorizationManager.AuthorizationType.None)
        {
            record.UploadDatas.Clear();
            record.isCloudIncomplete = false;
            return;
        }
        if (!DatabaseAccess.CanWrite)
            return;
        if (ReferenceEquals(_sending, record))
            _hasNewer = true;
        else
            _ = SendAll(record);
    }

    private static async Task SendAll(SaveData record)
    {
        _sending = record;
        do
        {
            _hasNewer = false;
            if (!await (record.isCloudIncomplete ? SendWhole(record) : SendChanges(record)))
                record.MarkCloudIncomplete();
        }
        while (_hasNewer && ReferenceEquals(_sending, record) && IsLive(record));
        if (ReferenceEquals(_sending, record))
            _sending = null;
    }

    private static Task<bool> SendWhole(SaveData record)
    {
        record.isCloudIncomplete = false; // set again by what changes on the way
        record.UploadDatas.Clear();
        return DatabaseAccess.Upload(record);
    }

    private static async Task<bool> SendChanges(SaveData record)
    {
        UploadData? date = null;
        var sent = new List<Task<bool>>();
        while (record.UploadDatas.TryTake(out var change))
            if (change.Path == Date)
                date = change;
            else
                sent.Add(DatabaseAccess.Upload(change));
        var haveArrived = await Task.WhenAll(sent);
        return Array.TrueForAll(haveArrived, static arrived => arrived) && IsLive(record) && (date is null || await DatabaseAccess.Upload(date));
    }

    private static bool IsLive(SaveData record) => ReferenceEquals(PlayerDataManager.Data, record);
}
