using System.Globalization;

namespace Korvath;

/// <summary>One row of the list of a tournament.</summary>
public class PlayerLeaderboardView : Component
{
    public Text placeText;
    public Text nameText;
    public Text scoreText;

    /// <summary>A badge for each of the first places; the last one is everybody else's.</summary>
    public List<GameObject> placeIcon = [];
    [Optional] public GameObject? goldStatus;

    public int Place { get; private set; }

    public void UpdateView(string name, int place, int score, bool isGold)
    {
        nameText.Content = Localization.Capitals(name);
        scoreText.Content = AppUtilities.FormatMoneyToString(score);
        goldStatus.OrNone()?.SetActive(isGold);
        UpdatePlace(place);
    }

    public void UpdatePlace(int place)
    {
        Place = place;
        placeText.Content = (place + 1).ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < placeIcon.Count; i++)
            placeIcon[i].SetActive(i == Math.Min(place, placeIcon.Count - 1));
    }
}
