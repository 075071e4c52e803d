using Korvath.Storage;

namespace Korvath;

/// <summary>Keeps the cloud's copy up to date. Its date stands for complete contents, because at equal dates that copy wins:
/// it is sent last, and where a single change may be missing the whole record goes. A sum over all of it follows.</summary>
public static class CloudCopy
{
    private const string Date = "date";

    /// <summary>Money of the store that the cloud's copy doesn't hold yet: it isn't lost with the device's.</summary>
    public static readonly StoredInt PaidMoney = new("PaidMoney");

    /// <summary>The date of the cloud's copy when this device last took notice of it.</summary>
    private static readonly StoredString seenDate = new("CloudDate");

    // What this device sent last. It is noted before, for the program or the connection may end before the cloud has answered.
    private static readonly StoredString sentDate = new("CloudDateSent");
    private static readonly StoredInt sentMoney = new("PaidMoneySent");

    /// <summary>The date of the copy that the last sending has replaced: an answer that was under way meanwhile may still tell of it.</summary>
    private static string? _replacedDate;

    private static SaveData? _sending;
    private static bool _hasNewer;

    /// <param name="canAsk">The player is looking at his account, so a question doesn't come out of the blue.</param>
    public static Standing Compare(SaveData server, SaveData local, bool canAsk)
    {
        var isNewHere = local.MinValueDate() || !local.Tutorial.MainTutorialCompleted;
        if (isNewHere)
            server.MendDate(); // his progress is nowhere else
        if (server.MinValueDate())
            return Standing.DeviceAhead;
        if (isNewHere)
            return Standing.CloudAhead;
        var standing = Compare(server.Date, local.Date);
        if (standing == Standing.Same)
            return server.isDamaged ? Standing.DeviceAhead : Standing.Same;
        return canAsk || server.isDamaged && standing == Standing.CloudAhead ? Standing.BothWentOn : standing;
    }

    /// <summary>Compares two copies by their dates. Clocks differ: which is later counts only if the two have never met.</summary>
    public static Standing Compare(string server, string local)
    {
        var seen = seenDate.Value ?? "";
        if (server == seen || server == _replacedDate || !SaveDate.TryParse(server, out var saved) || saved <= SaveDate.EmptyLimit)
            return server == local ? Standing.Same : Standing.DeviceAhead;
        var haveMet = seen.Length > 0 || sentDate.Value is { Length: > 0 }; // the program may have ended before it noted that its first copy has arrived
        if (haveMet || AuthorizationManager.IsCompared)
            return local == seen ? Standing.CloudAhead : Standing.BothWentOn;
        return server == local ? Standing.Same : string.CompareOrdinal(server, local) > 0 ? Standing.CloudAhead : Standing.DeviceAhead;
    }

    /// <summary>The two copies were compared, and what goes on has that one behind it.</summary>
    public static void TakeNotice(SaveData server) => seenDate.Value = server.Date;

    /// <summary>The cloud's copy has this date. If it is the one that was sent last, it holds what was paid until then.</summary>
    public static void NoteArrival(string date)
    {
        if (date != sentDate.Value || date == seenDate.Value)
            return;
        _replacedDate = seenDate.Value;
        seenDate.Value = date;
        PaidMoney.Value -= sentMoney.Value;
        sentMoney.ResetValue();
    }

    /// <summary>The player has deleted his progress, and what he had paid for with it.</summary>
    public static void ForgetMoney()
    {
        PaidMoney.ResetValue();
        sentMoney.ResetValue();
    }

    /// <summary>Sends what waits. What the cloud can't take yet waits on, and so does all from a level of the day: only this device knows what he was lent there.</summary>
    public static void Send(SaveData record)
    {
        if (record.Account.IsGuest)
        {
            record.UploadDatas.Clear();
            record.isCloudIncomplete = false;
            return;
        }
        if (!DatabaseAccess.CanWrite || DailyMissionManager.Instance.OrNone()?.isDailyMissionNow == true)
            return;
        if (ReferenceEquals(_sending, record))
            _hasNewer = true;
        else
            _ = SendAll(record);
    }

    private static async Task SendAll(SaveData record)
    {
        _sending = record;
        while (await IsFree(record)) // asked after each try: nobody knows what has arrived of one that failed
        {
            _hasNewer = false;
            // Single changes may arrive by halves: nobody could tell whether the money is among them.
            if (!await (record.isCloudIncomplete || PaidMoney.Value > 0 ? SendWhole(record) : SendChanges(record)))
                record.MarkCloudIncomplete();
            if (!_hasNewer || !ReferenceEquals(_sending, record))
                break;
        }
        if (ReferenceEquals(_sending, record))
            _sending = null;
    }

    /// <summary>If another device has gone on while this one was in use, the player is asked before anything of that is lost.</summary>
    private static async Task<bool> IsFree(SaveData record)
    {
        var date = await DatabaseAccess.ReadDate();
        if (date is null || !IsLive(record) || !DatabaseAccess.CanWrite)
            return false; // the next scene has a record of its own, and by now it may be that of another player
        NoteArrival(date);
        if (date == "")
            record.MarkCloudIncomplete(); // deleted by another device: single changes would make half a record
        if (Compare(date, record.Date) is Standing.Same or Standing.DeviceAhead)
            return true;
        PlayerDataManager.CompareAnew();
        return false;
    }

    private static async Task<bool> SendWhole(SaveData record)
    {
        if (!record.IsCanSaveData)
            return await SendStored(record);
        record.isCloudIncomplete = false; // set again by what changes on the way
        record.UploadDatas.Clear();
        return await SendText(record, record.ToJson(), record.Date, RunBalances.AreWaiting ? 0 : PaidMoney.Value);
    }

    /// <summary>A run has begun meanwhile. What he does in it isn't for the cloud yet, but the device's copy is still as it was before.
    /// False, for the rest has to follow.</summary>
    private static async Task<bool> SendStored(SaveData record)
    {
        var stored = LocalCopy.Read(record.Account);
        if (stored.Date == record.Date && PaidMoney.Value == 0) // nobody knows which of the two holds the money
            await SendText(record, stored.ToJson(), stored.Date, money: 0);
        return false;
    }

    private static async Task<bool> SendText(SaveData record, string text, string date, int money) =>
        await NoteSending(record, date, money) && await DatabaseAccess.Upload(text) && await Seal(record, text, date);

    private static async Task<bool> SendChanges(SaveData record)
    {
        // A copy with some of the changes isn't damaged: it has no sum until all are there.
        if (!await DatabaseAccess.Remove(JsonSum.Key) || !IsLive(record))
            return false;
        if (record.isCloudIncomplete || !record.IsCanSaveData)
            return await SendWhole(record);

        var (text, date) = (record.ToJson(), record.Date);
        UploadData? last = null;
        var changes = new List<UploadData>();
        while (record.UploadDatas.TryTake(out var change))
            if (change.Path == Date)
                last = change;
            else
                changes.Add(change);
        if (!await NoteSending(record, date, money: 0))
            return false;
        var haveArrived = await Task.WhenAll(changes.Select(DatabaseAccess.Upload));
        return Array.TrueForAll(haveArrived, static arrived => arrived) && IsLive(record)
            && (last is null || await DatabaseAccess.Upload(last)) && await Seal(record, text, date);
    }

    /// <summary>The device has its copy first, together with the note: after a sudden end it would take what only the cloud has for another device's.
    /// False if the record isn't in use any more.</summary>
    private static async Task<bool> NoteSending(SaveData record, string date, int money)
    {
        await Wait.Until(static () => PlayerDataManager.IsStored);
        (sentDate.Value, sentMoney.Value) = (date, money);
        await Preferences.Write();
        return IsLive(record);
    }

    /// <summary>The cloud's copy is complete: it gets its sum.</summary>
    private static async Task<bool> Seal(SaveData record, string text, string date)
    {
        NoteArrival(date);
        var sum = Host.Current.IsStepped ? JsonSum.Of(text) : await Task.Run(() => JsonSum.Of(text));
        return IsLive(record) && await DatabaseAccess.Upload(new UploadData(JsonSum.Key, SaveData.GetJson(sum)));
    }

    private static bool IsLive(SaveData record) => ReferenceEquals(PlayerDataManager.Data, record);
}
