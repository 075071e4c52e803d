namespace Korvath;

/// <summary>Prizes that could never be won, or would be shown and not given.</summary>
internal sealed class LuckyWheelCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var wheel in content.AllAssets<LuckyWheelData>())
        {
            if (wheel.poolsManager.Count == 0)
                content.Report(wheel, "poolsManager: there is nothing to win");
            foreach (var prize in wheel.poolsManager.SelectMany(static entry => entry.pool.GetItems(withTickets: true)).Distinct())
            {
                if (wheel.GetRarityItemData(prize) is null)
                    content.Report(wheel, $"no class holds '{prize}', whose chance is {prize.chance}");
                else if (!prize.IsLuckyWheelSecretItem() && wheel.GetCardSubSpriteName(prize.chance) is null)
                    content.Report(wheel, $"'{prize}' lies at the upper end of its class, which has no card there");
                foreach (var part in prize.IsLuckyWheelSecretItem() ? prize.secretSetRewards : [prize])
                {
                    if (prize != part && wheel.GetCardSubSpriteName(part.chance) is null)
                        content.Report(wheel, $"'{part}' in '{prize}' has the chance {part.chance}, for which there is no card");
                    if (part.IsAmmo() || part.IsConsumableSet() || part.IsRCoin() || part.HasCount() && part.count < 1)
                        content.Report(wheel, $"'{part}' would be shown and not given");
                }
            }
        }
    }
}
