namespace Korvath;

public enum DLCDownloadState
{
    None,
    Await,
    CheckServerSpeed,
    FindServer,
    DownloadJSON,
    ParseJSON,
    DownloadDLC,
    Completed,
    Error,
}
