namespace Korvath;

/// <summary>Puts on what is worn in the place where this life begins.</summary>
public class Dressed : Component
{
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
        if (!_fashion.Exists() || GetComponentAbove<Unit>(withHidden: true) is not { unitData.skin.name: var skin })
            return;
        foreach (var piece in _fashion.pieces)
            if (piece.skins.Contains(skin) && Transform.FindBelow(piece.point) is { } point)
                PutOn(piece.things[_next++ % piece.things.Count], point);
    }

    private void PutOn(GameObject thing, Transform point)
    {
        var piece = thing.Copy(point);
        piece.SetActive(true);
        _worn.Add(piece);
    }
}
