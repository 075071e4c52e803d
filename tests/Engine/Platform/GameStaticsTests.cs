using Engine.Platform;

namespace Tests.Platform;

public sealed class GameStaticsTests
{
    [Fact]
    public void Statics_of_a_game_are_as_new_for_the_next_one()
    {
        var noted = new StaticSnapshot([typeof(Manager)]);
        for (var game = 0; game < 2; game++)
        {
            Assert.Equal((1, null, 0, 2), (Manager.Count, Manager.Name, Manager.Seen.Count, Manager.Prices["plank"]));
            Assert.Equal((5, 0, null), (Manager.State.Level, Manager.State.Bought.Count, Single<Manager>.Instance));
            Manager.Play();
            noted.Restore();
        }
    }

    private abstract class Single<T>
    {
        public static object? Instance;
    }

    private sealed class Manager : Single<Manager>
    {
        public static int Count = 1;
        public static string? Name { get; private set; }
        public static readonly List<string> Seen = [];
        public static readonly Dictionary<string, int> Prices = new() { ["plank"] = 2 };
        public static readonly Progress State = new();

        private static event Action? Happened;

        public static void Play()
        {
            Happened += () => { };
            Assert.Single(Happened.GetInvocationList());
            (Count, Name, Instance) = (7, "played", new object());
            Seen.Add("zombie");
            Prices["plank"] = 9;
            Prices["door"] = 1;
            State.Level++;
            State.Bought.UnionWith([1, 2, 3, 4, 5]);
        }
    }

    private sealed class Progress
    {
        public int Level = 5;
        public readonly HashSet<int> Bought = [];
    }
}
