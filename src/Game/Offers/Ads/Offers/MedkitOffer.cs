namespace Korvath;

/// <summary>Medkits for films, after a fight that has cost some.</summary>
public class MedkitOffer : AbstractAdOffer
{
    private const int FewMedkits = 10;
    private const int VeryFewMedkits = 4;

    public static MedkitOffer? Instance => SceneInstance<MedkitOffer>.Get();

    public override int Owned => PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit);

    protected override Storage.StoredInt WatchCount => _playerData.MedkitOfferWatchCount;

    protected override Storage.StoredBool ShowedAgain => _playerData.IsMedkitOfferShowedAgain;

    protected override OfferType Type => OfferType.Medkit;

    protected override AdOfferItem? Settings => _playerOfferSettingsData?.medkitOfferSettings;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<MedkitOfferButtonContainer>.Get();

    protected override int FindTrigger()
    {
        if (!IsMoneyOfferTriggered)
            return NoTrigger;
        var player = PlayerHealthController.Instance.OrNone();
        return player?.isDeadLastGame == true ? 1
            : Owned < FewMedkits && player?.usedMedkitLastGame == true ? 2
            : IsReserveTrigger ? 3 : NoTrigger;
    }

    protected override int FindTriggerAgain() => !_isShopOpened && Owned <= VeryFewMedkits ? 1 : NoTrigger;

    protected override AdOfferWindow? CreateWindow() => UIManager.MedkitOfferWindow();
}
