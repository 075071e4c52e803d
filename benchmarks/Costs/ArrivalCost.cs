using Benchmarks.Fights;
using System.Globalization;
using Engine.Scenes;
using Korvath;
using Piloting;
using Services.Web;

namespace Benchmarks.Costs;

/// <summary>
/// The longest frames of a fight against thirty enemies, first offline, then while all bundles arrive: <c>fight [LEVEL] arriving</c>.
/// A frame in which one is filed may take 5 ms more, all others 0.5 ms. In real time, or nothing would happen in the background.
/// </summary>
internal static class ArrivalCost
{
    private const float Gathering = 50;
    private const float Watched = 20;

    public static int Run(int level)
    {
        var device = Directory.CreateTempSubdirectory("device");
        try
        {
            using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, isStepped: false, data: device.FullName);
            OutsideServices.Connection = ConnectionKind.None;
            var crowd = new Crowd(level);
            world.Enter(level);
            PlayerHealthController.Instance!.Spare();
            Watch(world, crowd, Gathering);
            world.Host.IsDrawing = true;
            Watch(world, crowd, Watched / 2);
            Tell("offline", Watch(world, crowd, Watched));
            LocationManager.Instance!.GetLocationContainer(LocationGroupType.Hardcore, 1)!.isOpened = true;
            OutsideServices.Connection = ConnectionKind.Local;
            Tell("while bundles arrive", Watch(world, crowd, Watched));
            Tell("afterwards", Watch(world, crowd, Watched));
            return 0;
        }
        finally
        {
            device.Delete(recursive: true);
        }
    }

    private static List<(double Work, int Filed)> Watch(FightWorld world, Crowd crowd, float seconds)
    {
        var frames = new List<(double, int)>();
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            crowd.Refill();
            var (start, before) = (ThreadWork.Milliseconds, CountFiled());
            world.Frame();
            frames.Add((ThreadWork.Milliseconds - start, CountFiled() - before));
        }
        return frames;
    }

    private static int CountFiled() => DLC_Unpacker.Instance is not { } filed ? 0
        : filed.assetBundlesSprite.Count + filed.assetBundlesTexture.Count + filed.assetBundlesSoundBank.Count + filed.assetBundlesScene.Count;

    private static void Tell(string when, List<(double Work, int Filed)> frames)
    {
        var works = frames.Select(static frame => frame.Work).Order().ToArray();
        var filing = string.Join(", ", frames.Where(static frame => frame.Filed > 0).Select(static frame => frame.Work.ToString("0.0", CultureInfo.InvariantCulture)));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{when,-21} {works.Length,5} frames, median {works[works.Length / 2]:0.0} ms, 99 % below {works[works.Length * 99 / 100]:0.0}, the longest {works[^1]:0.0} {works[^2]:0.0} {works[^3]:0.0}{(filing == "" ? "" : $"; filing a bundle {filing}")}"));
    }
}
