namespace Korvath;

/// <summary>Spare: no variant changes a sprite. Shows the sprite that the variant names.</summary>
public class RemoteConfigSpriteSetter : AbstractRemoteConfigComponent
{
    [Optional] public Image image;

    protected override void UpdateView()
    {
        if (!image.Exists())
            Tell("image is null");
        else if (Subject is not { Length: > 0 } spriteName)
            Tell("spriteName is null or empty");
        else if (image.HasSprite(spriteName))
            image.SpriteName = spriteName;
        else
            Tell($"image={image.Name} atlas does not contains spriteName = {spriteName}");
    }
}
