namespace Engine.Rendering;

/// <summary>A strip through the world that turns its flat side to the camera: lines, trails and what particles draw behind them.</summary>
internal ref struct Ribbon(ViewBatches view, Texture? picture, bool adds)
{
    private readonly ViewBatches _view = view;
    private Vector3 _left, _right;
    private Vector4 _colour;
    private float _along;
    private bool _hasBegun;

    /// <summary>Goes on to a point.</summary>
    /// <param name="direction">Which way the strip runs there.</param>
    /// <param name="along">The place in the picture, 0 at the start and 1 at the end.</param>
    public void Add(Vector3 point, Vector3 direction, float width, Vector4 colour, float along)
    {
        var side = Vector3.Cross(direction, _view.Eye - point);
        side = side.LengthSquared() > 1e-12f ? Vector3.Normalize(side) * (width / 2) : Vector3.Zero;
        var (left, right) = (point - side, point + side);
        if (_hasBegun)
        {
            var corners = _view.Quads.Add(picture, adds);
            corners[0] = new QuadCorner(_left, new Vector2(_along, 0), _colour);
            corners[1] = new QuadCorner(_right, new Vector2(_along, 1), _colour);
            corners[2] = new QuadCorner(right, new Vector2(along, 1), colour);
            corners[3] = new QuadCorner(left, new Vector2(along, 0), colour);
        }
        (_left, _right, _colour, _along, _hasBegun) = (left, right, colour, along, true);
    }
}
