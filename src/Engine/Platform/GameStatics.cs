using System.Reflection;

namespace Engine.Platform;

/// <summary>Lets one process start the game several times: .NET runs static initialisers once,
/// so what they made is noted at the first start and put back at each further one.</summary>
public static class GameStatics
{
    private static readonly Dictionary<Assembly, StaticSnapshot?> Watched = [];

    /// <summary>From now on every new host finds this assembly's static fields as the first one did.</summary>
    public static void Watch(Assembly game) => Watched.TryAdd(game, null);

    internal static void PutBack()
    {
        foreach (var (game, snapshot) in Watched)
        {
            if (snapshot is null)
                Watched[game] = new StaticSnapshot(game.GetTypes());
            else
                snapshot.Restore();
        }
    }
}
