using Engine.Input;
using Engine.Platform;
using Korvath;

namespace Tests.Player;

/// <summary>A scene in which the player is tried, with a device of his own; without a name the yard for his body and controls.</summary>
public class PlayerYard : IDisposable
{
    public PlayerYard(bool isOffscreen = false, string scene = "player-yard")
    {
        _ = typeof(FP_Controller).Assembly; // its classes must be known
        Host = new Host(new HostOptions
        {
            IsHeadless = !isOffscreen,
            IsOffscreen = isOffscreen,
            IsStepped = true,
            Seed = 1,
            ContentRoots = [GameContent.Folder, GameContent.TestFolder],
        });
        Device = Host.System<InputSystem>().CreateSource();
        var load = Host.Scenes.Load(scene);
        while (!load.IsDone)
            Host.Frame();
        Run(1); // his weapon is in hand then
        PlayerDataManager.Data.Health = 100;
        PlayerDataManager.Data.Armor = 0;
        PlayerDataManager.Data.Tutorial.SetTutorial(new TutorialSave(true));
    }

    public Host Host { get; }

    public InputSource Device { get; }

    public PlayerHealthController Player => PlayerHealthController.Instance!;

    public FP_Controller Body => FP_Controller.Instance!;

    public Vector3 Place => Player.Transform.Position;

    public void Dispose() => Host.Dispose();

    public void Run(float seconds) => Host.Run(seconds);
}
