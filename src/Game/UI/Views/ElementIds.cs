using Engine.Content;

namespace Korvath;

/// <summary>The ids by which code finds elements of HUD and windows. The content check looks whether somebody bears them.</summary>
public static class ElementIds
{
    public const string MedkitButton = nameof(MedkitButton);
    public const string NailButton = nameof(NailButton);
    public const string BattleTimerMessage = nameof(BattleTimerMessage);
    public const string BattleWaveCounters = nameof(BattleWaveCounters);
    public const string ShopButton = nameof(ShopButton);
    public const string ShopBuyButton = nameof(ShopBuyButton);
    public const string ShopAmmoButton = nameof(ShopAmmoButton);
    public const string CloseShopButton = nameof(CloseShopButton);
    public const string CarDetailBuyButton = nameof(CarDetailBuyButton);
    public const string CarDetailInstallButton = nameof(CarDetailInstallButton);
    public const string CannonDetailBuyButton = nameof(CannonDetailBuyButton);
    public const string CannonDetailInstallButton = nameof(CannonDetailInstallButton);
    public const string PortalCountView = nameof(PortalCountView);
    public const string CoinCountView = nameof(CoinCountView);
    public const string DeadSaveButton = nameof(DeadSaveButton);
    public const string SecretButton = nameof(SecretButton);
    public const string FastShopButton = nameof(FastShopButton);
    public const string ShopSkinsButton = nameof(ShopSkinsButton);
    public const string SelectSkinButton = nameof(SelectSkinButton);
    public const string CloseSkinShopButton = nameof(CloseSkinShopButton);
    public const string BattlePassMain_ClaimButton = nameof(BattlePassMain_ClaimButton);
    public const string BattlePassReward_ClaimButton = nameof(BattlePassReward_ClaimButton);
    public const string LevelSub = nameof(LevelSub);
    public const string Bonuses = nameof(Bonuses);
    public const string ShuffleButton = nameof(ShuffleButton);
    public const string UpgradeButton = nameof(UpgradeButton);
    public const string RedeemButton = nameof(RedeemButton);
    public const string BuyButton = nameof(BuyButton);
    public const string ConfirmationTournament = nameof(ConfirmationTournament);
    public const string LeaderboardView = nameof(LeaderboardView);
    public const string RaceView = nameof(RaceView);
    public const string LevelEnterButton = nameof(LevelEnterButton);

    private sealed class AskedIdsCheck : IContentCheck
    {
        public void Check(ContentStore content) => AuthoredNames.Check(typeof(ElementIds), AuthoredNames.OfElements(content), content);
    }
}

/// <summary>A field that holds ids of elements.</summary>
public sealed class ElementIdAttribute : KeyAttribute
{
    public override string Kind => "element with the id";

    public override bool IsKnown(string key, ContentStore content) => AuthoredNames.OfElements(content).Contains(key);
}
