using Engine.Rendering;

namespace Korvath;

// At the first start the graphics card shows behind the start menu whether it can draw the finest picture.
public partial class CustomQualityManager
{
    private const float Settling = 2;
    private const float TrialTime = 1.5f;
    private const int FewestTimes = 20;

    /// <summary>Half of a frame: a fight is twice as much to draw as the yard.</summary>
    private const float LongestInYard = 1 / 120f;

    private static bool IsYardSeen => Host.Current.Scenes.Active.Name == PlayerDataManager.MenuScene && LoadingBarView.Instance.OrNone()?.IsCovering != true;

    /// <summary>Runs until the card has answered or the player has chosen by himself; who leaves the yard meanwhile plays on as before.</summary>
    private IEnumerator<Wait> TryCard()
    {
        var times = new List<float>();
        while (Store.IsCardUntried.Value)
        {
            yield return Wait.RealSeconds(Settling);
            times.Clear();
            for (var end = Time.RealNow + TrialTime; Time.RealNow < end && IsYardSeen && Store.IsCardUntried.Value;)
            {
                Quality.Level = LevelForDevice();
                yield return Wait.Frame;
                if (Device.CardTime > 0)
                    times.Add(Device.CardTime);
            }
            Quality.Level = Store.GraphicQualityLevel.Value;
            if (!IsYardSeen || !Store.IsCardUntried.Value)
                continue;
            times.Sort();
            var isQuick = times.Count >= FewestTimes && times[times.Count / 2] < LongestInYard; // the slowest draw fewer frames meanwhile, and some never tell
            SetQualityLevel(isQuick ? LevelForDevice() : Quality.Level);
        }
    }
}
