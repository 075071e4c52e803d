namespace Korvath;

/// <summary>Shows what is only there during the big sale.</summary>
public class BigSaleObjectState : ObjectStateView
{
    private const float maxT = 0.5f;

    private float _t;

    protected override void OnUpdate()
    {
        if ((_t -= Time.RealDelta) >= 0)
            return;
        _t = maxT;
        var isSale = AppConfigManager.Instance.OrNone()?.IsBigSaleNow() == true;
        if (isSale != isShowingNow)
            SetShown(isSale);
    }
}
