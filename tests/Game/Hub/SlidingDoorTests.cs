/*
 * Opens, reverses and resets a sliding door in a small scene loaded from a temporary content
 * folder, and reads the leaf's local X after each step.
 */
using Engine.Scenes;
using Korvath;
using Tests.Content;

namespace Tests.Hub;

public sealed class SlidingDoorTests
{
    /// <summary>
    /// The second entry has no object, so the door must work with a leaf missing from its list.
    /// </summary>
    private const string Scene = """
        <scene>
          <object name="door">
            <TrialDoor><_doors _obj="#leaf" _openedLocalPos="2 0 0"/><_doors _obj="none"/></TrialDoor>
            <object name="leaf"/>
          </object>
        </scene>
        """;

    [Fact]
    public void A_leaf_turns_back_from_where_it_is_and_comes_back_closed()
    {
        using var content = new ContentFolder().Add("scenes/Yard.xml", Scene);
        using var host = TestHost.Start(content.Root);
        host.Scenes.Load("Yard");
        host.Run(0.1f);
        var door = GameObject.FindFirst<TrialDoor>()!;
        var leaf = GameObject.Find("leaf")!.Transform;

        door.Open();
        host.Run(0.5f);
        var half = leaf.LocalPosition.X;
        Assert.InRange(half, 1, 1.9f);
        door.Close();
        host.Run(0.02f);
        // A leaf that jumped to its open end at 2 before closing would fall outside this narrow
        // band below half.
        Assert.InRange(leaf.LocalPosition.X, half - 0.2f, half);
        door.Open();
        host.Run(1.1f);
        Assert.Equal(2, leaf.LocalPosition.X, 0.001f);
        door.GameObject.SetActive(false);
        door.GameObject.SetActive(true);
        // Nothing runs after the door is switched on again, so the reset has to happen within the
        // SetActive calls.
        Assert.Equal(0, leaf.LocalPosition.X);
    }

    public sealed class TrialDoor : AbstractDoorController;
}
