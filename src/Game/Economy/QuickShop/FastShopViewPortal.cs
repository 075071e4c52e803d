using System.Globalization;

namespace Korvath;

public class FastShopViewPortal : FastShopAbstractView
{
    /// <summary>How many the player has.</summary>
    public Text countText;
    public Text addCountText;

    protected override string ItemName => "Portal";

    public override void UpdateView()
    {
        base.UpdateView();
        if (_currentData is not InAppPortalData pack)
            return;
        countText.Content = PlayerDataManager.Data.Portals.ToString(CultureInfo.InvariantCulture);
        addCountText.Content = $"+ {pack.Count}";
    }
}
