using System.Globalization;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>How long the last enemy of a wave lets him wait: a wave should end with a fight, not with a search.</summary>
internal sealed class LastOne(Pilot pilot)
{
    private int _waves;
    private float _alone;
    private float _search;
    private string _start = "";
    private bool _isAlone;

    /// <summary>Seconds from the last kill but one to the last, in the mean of all waves.</summary>
    public float Alone => _alone / Math.Max(1, _waves);

    /// <summary>So many seconds at most the only one left wasn't in view.</summary>
    public float LongestSearch { get; private set; }

    /// <summary>Who that was, and where both stood when it began, as the level's file counts it.</summary>
    public string Hidden { get; private set; } = "";

    /// <summary>Once a frame of a wave.</summary>
    public void Note(int wave)
    {
        if (SpawnManager.Instance!.UnitsCount != 1 || SpawnManager.Instance.waveActive.GetUniList() is not [var unit])
        {
            _isAlone = false;
            return;
        }
        if (!_isAlone)
        {
            _isAlone = true;
            _waves++;
            _search = 0;
        }
        _alone += Time.Delta;
        if (pilot.InView.Any())
        {
            _search = 0;
            return;
        }
        if (_search == 0)
            _start = $"{unit.unitData.name} of wave {wave} at {Place(unit)}, he at {Place(FP_Controller.Instance!)}";
        _search += Time.Delta;
        if (_search > LongestSearch)
            (LongestSearch, Hidden) = (_search, _start);
    }

    private static string Place(Component thing)
    {
        var place = thing.Transform.Position - Whereabouts.LevelsBegin;
        return string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0} {place.Z:0}");
    }
}
