using Korvath.Storage;

namespace Korvath;

/// <summary>Keeps the cloud's copy up to date. Its date stands for complete contents, because at equal dates that copy wins:
/// it is sent last, and where a single change may be missing the whole record goes. A sum over all of it follows.</summary>
internal static class CloudCopy
{
    private const string Date = "date";

    /// <summary>Money of the store that the cloud's copy doesn't hold yet: it isn't lost with the device's.</summary>
    public static readonly StoredInt PaidMoney = new("PaidMoney");

    /// <summary>The date of the cloud's copy when this device last took notice of it.</summary>
    private static readonly StoredString seenDate = new("CloudDate");

    private static SaveData? _sending;
    private static bool _hasNewer;

    /// <summary>The player has gone on here and on another device: neither copy holds what the other does, whichever is later.</summary>
    public static bool HasDiverged(SaveData server, SaveData local) =>
        seenDate.Value is { Length: > 0 } seen && server.Date != seen && local.Date != seen;

    /// <summary>The two copies were compared, and what goes on has that one behind it.</summary>
    public static void TakeNotice(SaveData server) => seenDate.Value = server.Date;

    /// <summary>Sends what waits. What the cloud can't take yet waits on.</summary>
    public static void Send(SaveData record)
    {
        if (record.Account.IsGuest)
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

    /// <summary>If another device has gone on while this one was in use, the player is asked before anything of that is lost.</summary>
    private static async Task SendAll(SaveData record)
    {
        _sending = record;
        if (await HasAnotherGoneOn() && IsLive(record) && DatabaseAccess.CanWrite)
        {
            _sending = null;
            PlayerDataManager.CompareAnew();
            return;
        }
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

    private static async Task<bool> HasAnotherGoneOn() => await DatabaseAccess.ReadDate() is { } date && date != seenDate.Value
        && SaveDate.TryParse(date, out var saved) && saved > SaveDate.EmptyLimit;

    private static async Task<bool> SendWhole(SaveData record)
    {
        record.isCloudIncomplete = false; // set again by what changes on the way
        record.UploadDatas.Clear();
        var (text, date) = (record.ToJson(), record.Date);
        return await DatabaseAccess.Upload(text) && await Seal(text, date);
    }

    private static async Task<bool> SendChanges(SaveData record)
    {
        // A copy with some of the changes isn't damaged: it has no sum until all are there.
        if (!await DatabaseAccess.Remove(JsonSum.Key))
            return false;
        if (record.isCloudIncomplete)
            return await SendWhole(record);

        var (text, date) = (record.ToJson(), record.Date);
        UploadData? last = null;
        var sent = new List<Task<bool>>();
        while (record.UploadDatas.TryTake(out var change))
            if (change.Path == Date)
                last = change;
            else
                sent.Add(DatabaseAccess.Upload(change));
        var haveArrived = await Task.WhenAll(sent);
        return Array.TrueForAll(haveArrived, static arrived => arrived) && IsLive(record)
            && (last is null || await DatabaseAccess.Upload(last)) && await Seal(text, date);
    }

    /// <summary>The cloud's copy is complete: it gets its sum.</summary>
    private static async Task<bool> Seal(string text, string date)
    {
        seenDate.Value = date;
        if (!RoguelikeManager.AreBalancesWaiting)
            PaidMoney.Value = 0;
        var sum = Host.Current.IsStepped ? JsonSum.Of(text) : await Task.Run(() => JsonSum.Of(text));
        return await DatabaseAccess.Upload(new UploadData(JsonSum.Key, SaveData.GetJson(sum)));
    }

    private static bool IsLive(SaveData record) => ReferenceEquals(PlayerDataManager.Data, record);
}
