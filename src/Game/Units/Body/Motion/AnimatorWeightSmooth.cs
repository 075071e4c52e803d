namespace Korvath;

/// <summary>Spare: the layers of all figures keep their weight. Leads the weight of a machine's layer softly to a goal.</summary>
public class AnimatorWeightSmooth
{
    private const float Speed = 3;

    private readonly Animator _anim;
    private readonly int _layerIndex;
    private float _weight;
    private float _targetWeight;

    public AnimatorWeightSmooth(Animator anim, string layerName)
    {
        _anim = anim;
        _layerIndex = anim.FindLayer(layerName);
        _weight = _targetWeight = anim.GetLayerWeight(_layerIndex);
    }

    public void SetWeight(float weight) => _targetWeight = weight;

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        _weight = float.Lerp(_weight, _targetWeight, Time.Share(Speed));
        _anim.SetLayerWeight(_layerIndex, _weight);
    }
}
