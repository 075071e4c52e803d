using Engine.Rendering;

namespace Korvath;

/// <summary>The hall's page of the cups: the shelf itself, with a button over each. New ones appear one after another.</summary>
public class AwardsMenu : AbstractCategoryMenu, IHasNews
{
    private const string View = "AwardsRoguelikeZone";
    private const float MoveTime = 0.5f;
    private const float HoldTime = 2;
    private const float FillTime = 1;

    public Rows<Button> cupViewButtonPrefab;
    public Image fill;
    public Text countCollected;
    public UIAnimationContainer objectAnimationController;

    /// <summary>Dims the room behind the other pages.</summary>
    public GameObject shade;

    private bool firstOpen = true;
    private bool _isPresenting;
    private Camera? _camera;
    private (Vector3 Position, Quaternion Rotation) _rest;

    public bool HasNews => IsTempCollectedCup;

    /// <summary>A cup has been earned and not shown yet.</summary>
    public static bool IsTempCollectedCup => CupView.Cups.Exists(static view => view.IsNews);

    private static IEnumerable<CupView> Shelf => CupView.Cups.OrderBy(static view => view.ID);
    private static int Collected => CupView.Cups.Count(static view => view.Cup?.IsUnlock == true);
    private static float CollectedShare => CupView.Cups.Count > 0 ? Collected / (float)CupView.Cups.Count : 0;

    public override void UpdateNotification(CategoryButtonViewItem button) => button.SetStateNotification(IsTempCollectedCup);

    public override void UpdateView()
    {
        StopAllRoutines();
        _isPresenting = true;
        StartRoutine(Present());
    }

    public override void OnShow()
    {
        shade.SetActive(false);
        base.OnShow();
    }

    public override void OnHide()
    {
        shade.SetActive(true);
        Leave();
        base.OnHide();
    }

    protected override void OnDestroyed() => Leave();

    /// <summary>Whoever leaves gets his camera back at once, and all cups on their way appear without him.</summary>
    private void Leave()
    {
        GiveBackCamera();
        if (!_isPresenting)
            return;
        _isPresenting = false;
        SetHallShown(true);
        foreach (var cup in CupView.Cups)
            cup.UpdateParams(unlock: true);
    }

    private static void SetHallShown(bool isShown)
    {
        if (RoguelikeModeWindow.Instance.OrNone() is { } hall)
            hall.content.Alpha = isShown ? 1 : 0;
    }

    private static void ShowDescriptionCup(AbstractCup cup)
    {
        UIManager.OneButtonDialog(cup.GetName(), cup.GetDescription(), "OK", singleWindow: true);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_INFO_POPUP);
    }

    private IEnumerator<Wait> Present()
    {
        cupViewButtonPrefab.Clear();
        ShowCount();
        fill.FillAmount = CollectedShare;
        yield return Wait.Frame; // the view has been entered by then
        GiveBackCamera();
        _camera = Cutscene.Find(View)?.cutsceneCamera.OrNone()?.Camera;
        if (_camera.Exists())
            _rest = (_camera.Transform.Position, _camera.Transform.Rotation);
        foreach (var cup in Shelf.ToList())
            if (cup.UpdateParams(unlock: true) && _camera.Exists())
            {
                SetHallShown(false);
                yield return StartRoutine(Fly(cup.CameraPoint, Turn.Towards(cup.Transform.Position - cup.CameraPoint)));
                yield return Wait.Seconds(HoldTime);
            }
        if (_camera.Exists() && _camera.Transform.Position != _rest.Position)
            yield return StartRoutine(Fly(_rest.Position, _rest.Rotation));
        SetHallShown(true);
        _isPresenting = false;
        ShowCount();
        Tween.Value(fill.GameObject, fill.FillAmount, CollectedShare, FillTime, share => fill.FillAmount = share);
        if (_camera.Exists())
            ShowButtons(_camera);
        if (firstOpen)
            objectAnimationController.Animate(this);
        firstOpen = false;
    }

    private void ShowCount() => countCollected.Content = $"{Collected} / {CupView.Cups.Count}";

    private IEnumerator<Wait> Fly(Vector3 position, Quaternion rotation)
    {
        var eye = _camera!.Transform;
        var (start, startRotation) = (eye.Position, eye.Rotation);
        for (var elapsed = 0f; elapsed < MoveTime; elapsed += Time.Delta)
        {
            eye.Position = Vector3.Lerp(start, position, elapsed / MoveTime);
            eye.Rotation = Quaternion.Slerp(startRotation, rotation, elapsed / MoveTime);
            yield return Wait.Frame;
        }
        (eye.Position, eye.Rotation) = (position, rotation);
    }

    private void GiveBackCamera()
    {
        if (_camera.Exists())
            (_camera.Transform.Position, _camera.Transform.Rotation) = _rest;
        _camera = null;
    }

    private void ShowButtons(Camera camera)
    {
        var shelf = Shelf.Where(static view => view.Cup is not null).ToList();
        var canvas = this.Rect.Size;
        cupViewButtonPrefab.Show(shelf.Count, (button, i) =>
        {
            var place = camera.WorldToViewport(shelf[i].Point);
            button.Rect.AnchoredPosition = new Vector2((place.X - 0.5f) * canvas.X, (place.Y - 0.5f) * canvas.Y);
            button.Clicked.Add(() => ShowDescriptionCup(shelf[i].Cup!));
        });
    }
}
