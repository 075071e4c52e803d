using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Tests.Content;

namespace Tests.Hub;

/// <summary>Scenes that look through a camera of their own.</summary>
public sealed class FixedViewTests
{
    private const string Scene = """
        <scene>
          <object name="eye" tag="MainCamera"><Camera/></object>
          <object name="closed"><Camera/></object>
          <object name="map"><Camera/><ObjectMarkerItem markerTag="Map"/></object>
          <object name="garage" at="0 2 -5"><Cutscene cutsceneTag="Garage" cutsceneCamera="#view" cameraPositionPoint="#garage" cameraLookPoint="#car"/></object>
          <object name="car"/>
          <object name="view" tag="MainCamera"><Camera/><CutsceneCamera leaveCameraTags="Map"/></object>
          <object name="film"><CinematicCutscene cutsceneCamera="none"/></object>
          <object name="stage"><TrialStage/></object>
        </scene>
        """;

    [Fact]
    public void Every_camera_comes_back_as_it_was()
    {
        using var content = new ContentFolder().Add("scenes/Yard.xml", Scene);
        using var host = TestHost.Start(content.Root);
        host.Scenes.Load("Yard");
        host.Run(0.1f);
        GameObject.Find("closed")!.GetComponent<Camera>()!.Enabled = false;
        Assert.Equal("eye map", Enabled());

        var garage = Cutscene.Find("Garage")!;
        garage.EnterCutscene();
        Assert.Equal("map view", Enabled());
        Assert.Equal(new Vector3(0, 2, -5), Camera.Main!.Transform.Position);
        garage.ExitCutscene();
        Assert.Equal("eye map", Enabled());

        // A film without a clip is over at once, and must not leave anybody waiting.
        GameObject.FindFirst<TrialStage>()!.Play(GameObject.FindFirst<CinematicCutscene>()!);
        Assert.False(AbstractCutsceneController.isCutsceneNow);
    }

    private static string Enabled() =>
        string.Join(' ', Camera.All.OfType<Camera>().Where(static camera => camera.Enabled && !camera.IsOfCanvas).Select(static camera => camera.Name).Order());

    public sealed class TrialStage : AbstractCutsceneController
    {
        public override void ShowCutscene(int itemId) { }

        public void Play(AbstractCutscene cutscene) => Begin(cutscene);
    }
}
