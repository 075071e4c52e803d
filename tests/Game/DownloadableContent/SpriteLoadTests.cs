using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Tests.Interface;

namespace Tests.DownloadableContent;

public sealed class SpriteLoadTests : InterfaceFixture
{
    private const string Picture = "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'><rect width='8' height='8'/></svg>";

    [Fact]
    public void Images_share_the_load_of_their_sprite_until_the_last_shows_another()
    {
        Content.Add("sprites/icons/gun.svg", Picture).Add("sprites/icons/medkit.svg", Picture);
        Show("<image name='one'/><image name='two'/>");
        var (one, two) = (Find("one").GetComponent<Image>()!, Find("two").GetComponent<Image>()!);
        one.SetAddressableSprite("icons/gun");
        two.SetAddressableSprite("icons/gun");
        Assert.Equal((Sprite.Empty, Sprite.Empty), (one.Sprite, two.Sprite)); // nothing to see until it has arrived
        Host.Frame();
        Host.Frame();
        Assert.Equal(("gun", "gun"), (one.SpriteName, two.SpriteName));
        Assert.Equal([one, two], ImageExtension.Handles["icons/gun"].GetImages());

        Component.Destroy(one.GameObject);
        Host.Frame();
        Assert.Equal([two], ImageExtension.Handles["icons/gun"].GetImages());
        two.SetAddressableSprite("icons/medkit");
        Assert.Equal(("", "icons/medkit"), (two.SpriteName, Assert.Single(ImageExtension.Handles).Key));
        Host.Frame();
        Host.Frame();
        Assert.Equal("medkit", two.SpriteName);
    }
}
