using Engine.Animation;
using Engine.Rendering;

namespace Engine.Platform.Launch;

/// <summary>A clip on what <c>--model</c> or <c>--prefab</c> names. A picture shows eight moments: side by side, above from the side and below from the front,
/// or, if hands alone are shown, as their owner sees them.</summary>
internal sealed class ClipExhibit() : GroundExhibit(RunOptions.Clip, "model")
{
    private const int Moments = 8;

    private ClipPlayer _player = null!;

    public override async Task<bool> Open(string name)
    {
        var line = Host.Current.Options.CommandLine;
        if (Host.Current.Content.Asset<Clip>(name) is not { } clip)
        {
            Log.Error($"There is no clip '{name}'.");
            return false;
        }
        var isThere = line.Has(RunOptions.Prefab)
            ? await Place("prefab", line.Get(RunOptions.Prefab, ""))
            : await Place("model", line.Get(RunOptions.Model, "units/walker"));
        if (!isThere)
            return false;
        foreach (var animator in Shown.GetComponentsBelow<Animator>())
            animator.Enabled = false;
        _player = Shown.AddComponent<ClipPlayer>();
        if (Stride.Measure(_player, clip) is { } speed and > 0.1f)
            Console.WriteLine(FormattableString.Invariant($"Its feet stand still at {speed:0.0} m/s."));
        _player.Play(clip);
        return true;
    }

    public override async Task Save(string file, CommandLine line)
    {
        _player.Stop();
        var views = new List<Picture>();
        if (Shown.Transform.FindBelow("head") is null && Shown.Transform.FindBelow("eye") is { } eye)
        {
            Eye.Place(eye.Position, eye.Position + eye.Forward).Near = 0.02f;
            for (var i = 0; i < Moments; i++)
            {
                _player.Time = MomentOf(i);
                views.Add(await Take());
            }
        }
        else
        {
            var row = new FigureRow(Shown, ExhibitBox().Size, Moments);
            for (var i = 0; i < Moments; i++)
                row.Figures[i].GetComponent<ClipPlayer>()!.Time = MomentOf(i);
            foreach (var turn in (float[])[90, 155])
            {
                row.TurnTo(turn);
                views.AddRange(await Take(row));
            }
        }
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(view => view.Dispose());
    }

    /// <summary>The end of a loop is its start; any other clip shows both.</summary>
    private float MomentOf(int place) => _player.Length * place / (_player.Clip!.IsLooping ? Moments : Moments - 1);
}
