namespace Korvath;

/// <summary>The player's coins of the roguelike mode.</summary>
public class BaseRCoinCountView : AbstractMoneyCountView
{
    private static int _currentMoneyCount;

    public bool showAlways;

    private readonly FollowedValue _coins;

    public BaseRCoinCountView() => _coins = new FollowedValue(this, static save => save.RoguelikeData.RCoinValue, coins => RollTo(coins, 0.5f));

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override bool GetShowState() => showAlways || IsHome;

    protected override void OnStarted()
    {
        base.OnStarted();
        _coins.Begin();
    }

    protected override void OnDestroyed()
    {
        _coins.End();
        base.OnDestroyed();
    }
}
