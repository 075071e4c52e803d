using Engine.Content;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Tests.Player;

namespace Tests.Level;

public sealed class WeatherTests
{
    /// <summary>It falls around the player wherever he goes, also into a shop.</summary>
    [Theory]
    [InlineData("FirstSnow")]
    [InlineData("Rain")]
    public void Snow_and_rain_stay_on_the_roof(string weather)
    {
        using var yard = new PlayerYard();
        var roof = new GameObject("roof").Copy(yard.Place + new Vector3(0, 3, 0), Quaternion.Identity);
        roof.AddComponent<BoxCollider>().Size = new Vector3(40, 0.2f, 40);
        var sky = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        var fall = Resources.Prefab("effects/air/" + weather)!.Copy(yard.Place + new Vector3(0, 8, 0), sky).GetComponent<ParticleSystem>()!;
        yard.Run(6);
        Assert.Equal(roof.Transform.Position.Y, fall.Bounds.Min.Y, 1f); // they reach a little farther than what falls
    }
}
