namespace Korvath;

/// <summary>The place before the small bank of a run.</summary>
public class MiniBankTrigger : AbstractShopTrigger
{
    protected override string ShopTag => nameof(MiniBankWindow);

    public override bool CanNotTriggerEnter() => false;

    protected override AbstractDialog? OpenShop() => UIManager.MiniBankWindow();

    protected override bool IsShoping() => false;
}
