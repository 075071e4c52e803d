using Engine.Rendering;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Rendering;

public sealed class FlickerTests
{
    /// <summary>Some lamps of films went out eight times a second, which can bring on a fit. So did the trembling of others, and several together.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void The_worst_contacts_fail_no_more_than_three_times_a_second(int rate)
    {
        using var content = new ContentFolder().Add("prefabs/lamp.xml", """<object><Light/><Flicker from="0" to="1" rest="0"/></object>""");
        using var host = TestHost.Start(content.Root);
        var lamps = Enumerable.Range(0, 3).Select(_ => host.Content.Prefab("lamp")!.Copy().GetComponent<Light>()!).ToArray();
        var (failures, isOut) = (new List<double>(), false);
        for (var frame = 0; frame < 20 * rate; frame++)
        {
            host.Frame(1f / rate);
            var isAnyOut = lamps.Any(static lamp => lamp.Strength < 0.7f);
            if (isAnyOut && !isOut)
                failures.Add(Time.Now);
            isOut = isAnyOut;
        }
        Assert.True(failures.Count > 10);
        Assert.All(failures.Zip(failures.Skip(3)), pair => Assert.True(pair.Second - pair.First > 1));
    }
}
