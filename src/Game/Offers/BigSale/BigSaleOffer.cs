namespace Korvath;

/// <summary>Starts and ends the big sale on the player's side.</summary>
public partial class BigSaleOffer : Component
{
    public static BigSaleOffer? Instance => SceneInstance<BigSaleOffer>.Get();

    public void ActivateOffer() => PlayerLocalDataController.Instance.IsBigSaleStarted.Value = true;
}
