namespace Korvath;

/// <summary>Puts on what is worn in the place where this life, or this film, begins.</summary>
public class Dressed : Component
{
    /// <summary>Whose things fit a figure that is no unit.</summary>
    public string skin = "";

    /// <summary>Which of them such a figure wears: two figures may play the same one.</summary>
    public int choice;

    private static int _next;

    private readonly List<GameObject> _worn = [];
    private Fashion? _fashion;

    protected override void OnEnabled()
    {
        if (_fashion == Fashion.Current)
            return;
        _worn.ForEach(static piece => Destroy(piece));
        _worn.Clear();
        _fashion = Fashion.Current;
        if (!_fashion.Exists())
            return;
        var unit = GetComponentAbove<Unit>(withHidden: true);
        var fitting = unit?.unitData.skin.name ?? skin;
        foreach (var piece in _fashion.pieces)
            if (piece.skins.Contains(fitting) && Transform.FindBelow(piece.point) is { } point)
                PutOn(piece.things[(unit.Exists() ? _next++ : choice) % piece.things.Count], point);
    }

    private void PutOn(GameObject thing, Transform point)
    {
        var piece = thing.Copy(point);
        piece.SetActive(true);
        _worn.Add(piece);
    }
}
