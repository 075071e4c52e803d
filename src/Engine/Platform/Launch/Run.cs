using Engine.Input.Scripts;
using Engine.Interface;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>What the program does between its start and its end, as the options say.</summary>
internal sealed class Run(Host host, CommandLine line, GameInfo game, InputScript? script)
{
    public async Task Begin()
    {
        try
        {
            await Direct();
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
            host.Quit();
        }
    }

    private async Task Direct()
    {
        host.FindSystem<Window>()?.ShowSign(Sprite.Find(game.sign)?.Draw(1));
        if (line.Has(RunOptions.Quality))
            Quality.Level = line.Get(RunOptions.Quality, 0);
        if (line.Has(RunOptions.Language))
            Device.Language = line.Get(RunOptions.Language, "");
        var exhibit = Exhibits.All.FirstOrDefault(exhibit => line.Has(exhibit.Option)) ?? Exhibits.All[0];
        var name = line.Get(exhibit.Option, game.startScene);
        if (!await exhibit.Open(name))
        {
            host.Quit();
            return;
        }
        PlaceEye();
        if (line.Has(RunOptions.Show))
            Show(line.Get(RunOptions.Show, "").Split(','));
        if (line.Has(RunOptions.Fly))
            Fly(() => exhibit.Open(name));
        else if (line.Has(RunOptions.Walk))
            WalkingEye.Begin(Eye.Current);

        if (line.Has(RunOptions.Picture))
        {
            host.IsDrawing = false;
            await exhibit.Save(line.Get(RunOptions.Picture, ""), line);
            host.Quit();
            return;
        }
        var acts = script is null ? Task.CompletedTask : new ScriptPlayer(host, script, line.Get(RunOptions.Pictures, "pictures"))
        {
            DrawsPicturesAlone = host.Options.IsOffscreen && !line.Has(RunOptions.Measure),
        }.Play();
        if (line.Has(RunOptions.Measure))
        {
            await Measurement.Run(host, line.Get(RunOptions.Measure, 0));
            host.Quit();
        }
        await acts;
        if (script is not null && (host.IsHeadless || host.Options.IsOffscreen))
            host.Quit();
    }

    private void Show(string[] names)
    {
        if (names.FirstOrDefault(name => Overlay.All.All(overlay => overlay.Name != name)) is { } unknown)
            Log.Error($"{RunOptions.Show.Name} knows no '{unknown}', only {string.Join(", ", Overlay.All.Select(overlay => overlay.Name))}.");
        var item = new GameObject("overlays").Copy();
        item.AddComponent<OverlayRenderer>().Overlays = [.. Overlay.All.Where(overlay => names.Contains(overlay.Name))];
        host.Scenes.Keep(item);
    }

    private void PlaceEye()
    {
        if (!line.Has(RunOptions.From))
            return;
        var from = line.Get(RunOptions.From, default);
        Eye.Place(from, line.Get(RunOptions.Towards, from + Vector3.UnitZ));
    }

    /// <summary>The flying eye outlives the scene, so that this can be loaded anew around it.</summary>
    private void Fly(Func<Task> reload)
    {
        var from = Eye.Current.Transform;
        var eye = Eye.Place(from.Position, from.Position + from.Forward);
        eye.GameObject.AddComponent<FlyCamera>().Reload = reload;
        host.Scenes.Keep(eye.GameObject);
    }
}
