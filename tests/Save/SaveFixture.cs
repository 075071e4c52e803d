using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Tests.Content;

namespace Tests.Save;

/// <summary>A device on which the game starts, is played and ends, as often as a test likes.</summary>
public abstract class SaveFixture : IDisposable
{
    private readonly ContentFolder _content = new ContentFolder()
        .Add("scenes/MenuScene.xml", "<scene><object name='managers'><PlayerDataManager/><PlayerLocalDataController/><DatabaseAccess/></object></scene>")
        .Add("scenes/GameScene.xml", "<scene><object name='managers'><PlayerDataManager/><PlayerLocalDataController/><DatabaseAccess/></object></scene>");

    private readonly string _device = Directory.CreateTempSubdirectory("device").FullName;
    private Host? _host;

    protected static SaveData Data => PlayerDataManager.Data;

    public void Dispose()
    {
        Quit();
        _content.Dispose();
        Directory.Delete(_device, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts the program; the first scene's managers live from the first frame on.</summary>
    protected void Start(string scene = "MenuScene", Action? before = null)
    {
        Quit();
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [_content.Root], DataFolder = _device });
        GameStatics.Reset(typeof(PlayerDataManager).Assembly);
        before?.Invoke();
        Go(scene);
    }

    protected void Go(string scene)
    {
        _host!.Scenes.Load(scene);
        Frames(2);
    }

    protected void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            _host!.Frame();
    }

    protected void Quit()
    {
        _host?.Dispose();
        _host = null;
    }

    /// <summary>Path and text of each change that waits for the cloud.</summary>
    protected static string[] Queue(SaveData record) => record.UploadDatas.Waiting.Select(change => $"{change.Path} {change.Data}").ToArray();
}
