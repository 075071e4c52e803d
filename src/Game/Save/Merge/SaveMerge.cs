namespace Korvath;

/// <summary>Which copy of a player's progress goes on.</summary>
public enum SaveChoice
{
    Server,
    Local,
    AskPlayer,
}

/// <summary>Chooses between the cloud's copy and the device's.</summary>
public static class SaveMerge
{
    /// <param name="canAsk">The player is looking at his account, so a question doesn't come out of the blue.</param>
    public static SaveChoice Choose(SaveData server, SaveData local, bool canAsk)
    {
        var isServerEmpty = server.MinValueDate();
        var isLocalEmpty = local.MinValueDate();
        if (isServerEmpty)
            return SaveChoice.Local;
        if (isLocalEmpty || !local.Tutorial.MainTutorialCompleted)
            return SaveChoice.Server;
        var (serverDate, localDate) = (server.LastSaveDate, local.LastSaveDate);
        if (canAsk && serverDate != localDate || server.isDamaged && serverDate > localDate)
            return SaveChoice.AskPlayer;
        return server.isDamaged || serverDate < localDate ? SaveChoice.Local : SaveChoice.Server;
    }
}
