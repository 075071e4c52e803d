using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>Copies of one thing side by side, of which each picture shows four.</summary>
internal sealed class FigureRow
{
    private const int InPicture = 4;

    private readonly float _height;
    private readonly float _gap;

    /// <summary>Hides the original.</summary>
    public FigureRow(GameObject original, Vector3 size, int count)
    {
        _height = size.Y;
        _gap = Math.Max(size.Y * 0.68f, Math.Max(size.X, size.Z) * 1.25f);
        for (var i = 0; i < count; i++)
        {
            // The others of the row are too far away to be seen.
            var place = i + i / InPicture * InPicture * 2;
            Figures.Add(original.Copy(new Vector3(place * _gap, 0, 0), Quaternion.Identity).Transform);
        }
        original.SetActive(false);
    }

    public List<Transform> Figures { get; } = [];

    public int PictureCount => (Figures.Count + InPicture - 1) / InPicture;

    /// <summary>Turns all from looking away to looking at the eye, at 180 degrees.</summary>
    public void TurnTo(float degrees) => Figures.ForEach(figure => figure.LocalAngles = new Vector3(0, degrees, 0));

    public void LookAt(int picture)
    {
        var middle = Figures[picture * InPicture].Position + new Vector3(_gap * (InPicture - 1) / 2, _height * 0.43f, 0);
        Eye.Place(middle + new Vector3(0, 0.74f, -6.5f) * _gap, middle).FieldOfView = 24;
    }
}
