namespace Korvath;

/// <summary>Spare: pictures move by their clips. Shows numbered sprites one after the other.</summary>
public class SpriteAnimation : Component
{
    [Optional] public SpriteAtlas atlas;
    [OnSameElement] public Image targetImage;

    /// <summary>What stands before and after the number in the sprites' names.</summary>
    public string spriteNamePredict = "";

    public string spriteNameTail = "";
    public int startIndex = 1;
    public int endIndex = 2;

    /// <summary>Pictures a second.</summary>
    public float frameRate = 10;

    private Sprite?[] _sprites = [];

    protected override void OnEnabled()
    {
        _sprites = [.. Enumerable.Range(startIndex, Math.Max(1, endIndex - startIndex + 1)).Select(Find)];
        StartRoutine(Play(Chance.Range(startIndex, endIndex) - startIndex));
    }

    protected override void OnDisabled() => StopAllRoutines();

    private IEnumerator<Wait> Play(int picture)
    {
        while (true)
        {
            picture = (picture + 1) % _sprites.Length;
            targetImage.Sprite = _sprites[picture];
            yield return Wait.Seconds(1 / frameRate);
        }
    }

    private Sprite? Find(int number)
    {
        var name = $"{spriteNamePredict}{number}{spriteNameTail}";
        return atlas is null ? Sprite.Find(name) : atlas.Find(name);
    }
}
