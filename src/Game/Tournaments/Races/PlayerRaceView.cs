using System.Globalization;

namespace Korvath;

/// <summary>One lane of a race: a car that goes on with each place.</summary>
public class PlayerRaceView : Component
{
    private const float Fade = 0.25f;

    public Text nameText;
    public Text scoreText;
    public Text placeText;
    public GameObject progressBar;
    public Image car;

    /// <summary>What everybody but the player drives.</summary>
    public Sprite rivalCar;

    /// <summary>Where the car stands at the finish.</summary>
    public GameObject stopPoint;
    public Image outline;
    public Vector4 playerLoseOutline = new(1, 0, 0, 1);
    public Vector4 playerWinPlace = new(1, 1, 0, 1);
    public float lerpDuration = 0.1f;
    [Optional] public GameObject? goldStatus;

    private float _carStart;
    private float _barStart;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Drives from where the lane was last seen, also back to the start, or from where the car stands if it is seen all the time.</summary>
    public void Init(int index, PlayerTournament entry, int place, Race race, bool updateRealtime)
    {
        nameText.Content = entry.IsPlayer ? PlayerDataManager.Data.Account.NickName : entry.Name;
        scoreText.Content = entry.Score > 0 ? entry.Score.ToString(CultureInfo.InvariantCulture) : "";
        placeText.Content = (place + 1).ToString(CultureInfo.InvariantCulture);
        if (!entry.IsPlayer)
            car.Sprite = rivalCar;
        goldStatus.OrNone()?.SetActive(entry.IsPlayer || entry.HasBadge);
        var last = Store.GetRaceLastScore(index);
        if (entry.Score > 0 || last > 0)
            Drive(updateRealtime ? null : last, Math.Min(entry.Score, race.NeedCountLocation), race.NeedCountLocation);
        Store.SetRaceLastScore(index, entry.Score);
        if (!race.IsActive)
            ShowEnd(entry, place == 0);
    }

    protected override void OnCreated() => (_carStart, _barStart) = (car.Rect.AnchoredPosition.X, progressBar.Rect.Width);

    private void Drive(int? last, int score, int target)
    {
        progressBar.SetActive(score > 0);
        var way = MathF.Abs(stopPoint.Rect.AnchoredPosition.X - _carStart);
        if (last is { } from)
            Put(way * from / target);
        var start = car.Rect.AnchoredPosition.X - _carStart;
        Tween.CancelAll(car.GameObject);
        Tween.Value(car.GameObject, start, way * score / target, lerpDuration, Put).Ease(EasingType.easeInOutSine);
    }

    private void Put(float way)
    {
        car.Rect.AnchoredPosition = new Vector2(_carStart + way, car.Rect.AnchoredPosition.Y);
        progressBar.Rect.Width = _barStart + way;
    }

    private void ShowEnd(PlayerTournament entry, bool isFirst)
    {
        outline.GameObject.SetActive(isFirst || entry.IsPlayer);
        if (!isFirst && entry.IsPlayer)
            outline.Colour = playerLoseOutline;
        if (isFirst)
            placeText.Colour = playerWinPlace;
        placeText.Transform.LocalScale = Vector3.Zero;
        Tween.Scale(placeText.GameObject, 1, Fade * 4).Delay(isFirst ? 1 : 2).Ease(EasingType.easeOutElastic);
    }
}
