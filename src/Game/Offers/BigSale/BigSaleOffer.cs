namespace Korvath;

/// <summary>Starts and ends the big sale on the player's side.</summary>
public partial class BigSaleOffer : AbstractOffer
{
    public static BigSaleOffer? Instance => SceneInstance<BigSaleOffer>.Get();

    public override void ActivateOffer() => PlayerLocalDataController.Instance.IsBigSaleStarted.Value = true;
}
