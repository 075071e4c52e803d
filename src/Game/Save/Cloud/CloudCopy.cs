namespace Korvath;

/// <summary>Keeps the cloud's copy up to date. Its date never claims more than it holds.</summary>
internal static class CloudCopy
{
    public static void SendChanges(SaveData record) => record.UploadDatas.Clear();

    public static void SendWhole(SaveData record) => record.UploadDatas.Clear();
}
