namespace Korvath;

/// <summary>An arc around the crosshair for everyone who has just hurt the player; it turns with the view.</summary>
public class DamageDirectionView : Component
{
    public float fadeTime = 1.5f;
    /// <summary>Canvas units from the crosshair.</summary>
    public float radius = 190;
    /// <summary>One for each attacker that is shown at the same time.</summary>
    public List<Image> arc = [];

    /// <summary>A new arc leaps out by this share, which catches the eye, and settles within these seconds.</summary>
    private const float Leap = 0.35f;
    private const float LeapTime = 0.14f;

    private readonly List<Mark> _marks = [];

    public static DamageDirectionView? Instance => SceneInstance<DamageDirectionView>.Get();

    /// <summary>Points to who attacked, now and wherever he goes; one whose life is over keeps his last place, and so does a fire that nobody lit.</summary>
    public void Show(GameObject attacker)
    {
        var sender = Sender.Of(attacker);
        var mark = _marks.Find(mark => sender is null ? ReferenceEquals(mark.Attacker, attacker) : mark.Sender == sender) ?? Oldest();
        (mark.Attacker, mark.Sender) = (attacker, sender);
        mark.Place = attacker.Transform.Position;
        mark.Left = fadeTime;
    }

    protected override void OnCreated()
    {
        foreach (var image in arc)
            _marks.Add(new Mark(image));
    }

    protected override void OnUpdate()
    {
        var player = FP_CameraLook.Instance.OrNone()?.Transform;
        foreach (var mark in _marks)
        {
            mark.Left = Math.Max(0, mark.Left - Time.Delta);
            mark.Image.Enabled = mark.Left > 0 && player.Exists();
            if (mark.Image.Enabled)
                Place(mark, player!);
        }
    }

    private void Place(Mark mark, Transform player)
    {
        CrosshairArc.Point(mark.Image, mark.Sender?.Place ?? mark.Place, player, radius);
        var age = fadeTime - mark.Left;
        mark.Image.Rect.LocalScale = new Vector3(1 + Leap * Math.Max(0, 1 - age / LeapTime));
        mark.Image.Colour = mark.Image.Colour with { W = MathF.Sqrt(mark.Left / fadeTime) };
    }

    private Mark Oldest()
    {
        var oldest = _marks[0];
        foreach (var mark in _marks)
            if (mark.Left < oldest.Left)
                oldest = mark;
        return oldest;
    }

    private class Mark(Image image)
    {
        public readonly Image Image = image;
        public GameObject? Attacker;
        public Sender? Sender;
        public Vector3 Place;
        public float Left;
    }
}
