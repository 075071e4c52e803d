using Engine.Platform;
using Korvath;
using Services.Cloud;
using Tests.Content;

namespace Tests.Save;

/// <summary>Devices on which the game starts, is played and ends, as often as a test likes. All reach the same cloud.</summary>
public abstract class SaveFixture : IDisposable
{
    private const string Managers = """
        <object name="core"><AuthorizationManager/></object>
        <object name="managers"><PlayerDataManager/><PlayerLocalDataController/><CloudConnection/><DatabaseAccess/></object>
        """;

    private readonly ContentFolder _content = new ContentFolder()
        .Add("scenes/MenuScene.xml", $"<scene>{Managers}</scene>")
        .Add("scenes/GameScene.xml", $"<scene>{Managers}<object name='loader'><LoadingScene/></object></scene>")
        .Add("windows/PopupWindow.xml", """
            <window name="PopupWindow">
              <PopupWindow windowTag="PopupWindow" escButton="#noButton"/>
              <object name="head"><text name="headerText"><LocalizationText LocalizationKey="SELECT_SAVE"/></text></object><text name="descText"><LocalizationText LocalizationKey="SELECT_SAVE"/></text>
              <button name="yesButton"><text name="yesButtonText"><LocalizationText LocalizationKey="YES"/></text></button><button name="noButton"><text name="noButtonText"><LocalizationText LocalizationKey="NO"/></text></button>
            </window>
            """)
        .Add("texts/en.json", """{ "SELECT_SAVE": "Select", "YES": "Yes", "NO": "No", "AUTH_ENTER_INFO_SERVER": "{0} from {1}", "AUTH_ENTER_INFO_LOCAL": "Overwrite?" }""");

    private readonly string _folder = Directory.CreateTempSubdirectory("devices").FullName;
    private Host? _host;
    private string _device = "";

    protected static SaveData Data => PlayerDataManager.Data;

    protected string DeviceFolder => Path.Combine(_folder, _device);

    protected LocalCloudDatabase Cloud { get; private set; } = null!;

    public void Dispose()
    {
        Quit();
        _content.Dispose();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts the program; the first scene's managers live from the first frame on.</summary>
    protected void Start(string device = "phone", Action? before = null, bool withGame = false)
    {
        Quit();
        _device = device;
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = withGame ? [GameContent.Folder, _content.Root] : [_content.Root], DataFolder = DeviceFolder });
        CloudServices.Database = Cloud = new LocalCloudDatabase(Path.Combine(_folder, "cloud.json"));
        CloudServices.Accounts = new LocalCloudAccounts([new CloudUser("ada", "Ada"), new CloudUser("bruno", "Bruno")])
        {
            Chooser = accounts => Task.FromResult<CloudUser?>(accounts[0]),
        };
        before?.Invoke();
        Go("MenuScene");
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

    /// <summary>Lets the cloud answer, which takes it some frames.</summary>
    protected void Connect()
    {
        DatabaseAccess.Initialize();
        Frames(20);
    }

    protected void Save()
    {
        PlayerDataManager.Save();
        Frames(20);
    }

    protected void Quit()
    {
        _host?.Dispose();
        _host = null;
    }

    /// <summary>Moves the date on, so that copies saved before and after differ.</summary>
    protected static void Later() => Device.UtcNow = Device.UtcNow.AddMinutes(1);

    /// <summary>Path and text of each change that waits for the cloud.</summary>
    protected static string[] Queue(SaveData record) => record.UploadDatas.Waiting.Select(change => $"{change.Path} {change.Data}").ToArray();
}
