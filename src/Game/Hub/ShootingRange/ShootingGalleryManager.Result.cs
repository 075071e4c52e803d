namespace Korvath;

public partial class ShootingGalleryManager
{
    public void AddShotAttempts() => resultData.AddShotAttempts();

    public void AddShotsOnTarget() => resultData.AddShotsOnTarget();

    public void AddHeadshots() => resultData.AddHeadshots();

    /// <summary>How well somebody shot, and what it pays.</summary>
    public class ResultData(int targetCost, int headshotCost)
    {
        public int moneyEarned { get; set; }
        public int shotAttempts { get; private set; }
        public int shotsOnTarget { get; private set; }
        public int headshots { get; private set; }

        public bool CollectedAnything => moneyEarned > 0;

        public void AddShotAttempts() => shotAttempts++;

        public void AddShotsOnTarget()
        {
            shotsOnTarget++;
            moneyEarned += targetCost;
        }

        /// <summary>Counts in addition to the hit itself.</summary>
        public void AddHeadshots()
        {
            headshots++;
            moneyEarned += headshotCost;
        }

        /// <summary>At most 100: a blast may hit more than once.</summary>
        public float GetShootAccuracyPercent() => Math.Clamp(shotsOnTarget * 100f / Math.Max(shotAttempts, 1), 0, 100);

        public void Save() => GameplayManager.Instance.OrNone()?.AddMoney(moneyEarned);
    }
}
