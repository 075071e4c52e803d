using Engine.Input.Scripts;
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
            host.Quit(exitCode: 1);
        }
    }

    private async Task Direct()
    {
        if (line.Has(RunOptions.Quality))
            Quality.Level = line.Get(RunOptions.Quality, 0);
        var exhibit = Exhibits.All.FirstOrDefault(exhibit => line.Has(exhibit.Option)) ?? Exhibits.All[0];
        if (!await exhibit.Open(line.Get(exhibit.Option, game.startScene)))
        {
            host.Quit(exitCode: 1);
            return;
        }
        PlaceEye();

        if (line.Has(RunOptions.Picture))
        {
            await exhibit.Save(line.Get(RunOptions.Picture, ""), line);
            End();
        }
        else if (script is not null)
        {
            await new ScriptPlayer(host, script, line.Get(RunOptions.Pictures, "pictures")).Play();
        }
    }

    private void PlaceEye()
    {
        if (!line.Has(RunOptions.From))
            return;
        var from = line.Get(RunOptions.From, default);
        Eye.Place(from, line.Get(RunOptions.Towards, from + Vector3.UnitZ));
    }

    private void End() => host.Quit(Log.HasErrors ? 1 : 0);
}
