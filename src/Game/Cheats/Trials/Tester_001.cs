namespace Korvath;

/// <summary>Asks a level for its free waves. Gaps in their cycle tell themselves to the log.</summary>
public class Tester_001 : Component
{
    private const int Waves = 99;

    public FreeModeLocationData data;
    public Text resultText;

    public void DoAction()
    {
        var found = Enumerable.Range(0, Waves).Select(data.GetWaveData).Distinct().Count();
        resultText.Content = $"{Waves} waves asked, {found} different ones";
    }
}
