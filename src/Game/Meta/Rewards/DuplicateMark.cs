namespace Korvath;

/// <summary>Says why the player gets money in place of a prize.</summary>
public class DuplicateMark : Component
{
    public GameObject isOwned;

    /// <summary>He can't carry more of them.</summary>
    public GameObject isFull;

    /// <param name="reward">None hides it.</param>
    public void Show(RewardItemAsset? reward)
    {
        isOwned.SetActive(reward?.IsGrenade() == false);
        isFull.SetActive(reward?.IsGrenade() == true);
        GameObject.SetActive(reward is not null);
    }
}
