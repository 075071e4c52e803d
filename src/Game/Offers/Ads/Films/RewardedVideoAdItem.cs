using Services.Advertising;

namespace Korvath;

/// <summary>A film that is paid for with a gift.</summary>
public class RewardedVideoAdItem : AbstractAdItem
{
    private IVideos? _videos;

    public override void Init()
    {
        if (_videos is not null)
            return;
        _videos = OutsideServices.Videos;
        _videos.Completed += OnRewardedAdCompleted;
        _videos.Closed += OnRewardedAdClosed;
        _videos.Clicked += OnRewardedAdClickedEvent;
        _videos.Failed += OnRewardedAdFailedEvent;
    }

    public override bool IsReady() => _videos is { IsReady: true };

    public override void LoadAd() => _videos?.Prepare();

    protected override void ShowNow() => _videos!.Show();

    private void OnRewardedAdCompleted()
    {
        Log.Info("Ad completed - Offer a reward to the player");
        HandleShowResult(ShowResult.Finished);
        PlayerGroupManager.Instance.OrNone()?.OnAdvertisementWatched();
    }

    private void OnRewardedAdClosed()
    {
        Log.Info("Ad closed");
        HandleShowResult(ShowResult.Closed);
    }

    private void OnRewardedAdClickedEvent() => HandleShowResult(ShowResult.Clicked);

    private void OnRewardedAdFailedEvent(string fault)
    {
        Log.Error($"Ad failed to show: {fault}");
        HandleShowResult(ShowResult.Failed);
    }
}
