namespace Korvath;

/// <summary>How often daily levels were made anew.</summary>
[Record]
public class DailySave
{
    private int currentDailyNum;

    public int DailyGenerationNum
    {
        get => currentDailyNum;
        set
        {
            if (currentDailyNum == value)
                return;
            currentDailyNum = value;
            PlayerDataManager.Data.AddUploadData("daily/", Json.Write(this));
        }
    }
}
