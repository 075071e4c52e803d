namespace Korvath;

/// <summary>Lies in a place of another age: what the dead wear there on top of their own clothes.</summary>
public class Fashion : Component
{
    public List<Piece> pieces = [];

    public static Fashion? Current { get; private set; }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    /// <summary>One of these things, worn at a point of the body.</summary>
    public class Piece
    {
        /// <summary>Whom it fits.</summary>
        public List<string> skins = [];

        public string point = "Hat_jnt";
        public List<GameObject> things = [];
    }
}
