namespace Korvath;

/// <summary>Draws by weights and tells how often each came.</summary>
public class RandomTest : Component
{
    public int operationsCount = 1000;
    public List<float> probList = [];
    public Text resultText;

    public void CalcSINGLE() => Calc(1);

    public void CalcMANY() => Calc(operationsCount);

    private void Calc(int draws)
    {
        if (probList.Count == 0)
        {
            Log.Warning("There are no weights to draw by.", this);
            return;
        }
        var places = Enumerable.Range(0, probList.Count).ToList();
        var counts = new int[probList.Count];
        for (var i = 0; i < draws; i++)
            counts[AppUtilities.DrawByWeight(places, place => probList[place])]++;
        resultText.Content = string.Join("   ", counts.Select(static (count, place) => $"{place}: {count}"));
        Log.Info($"Drawn by weights: {resultText.Content}");
    }
}
