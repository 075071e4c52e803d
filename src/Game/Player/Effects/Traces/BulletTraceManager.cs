namespace Korvath;

/// <summary>Lets streaks fly from the barrel to what was hit.</summary>
public class BulletTraceManager : Component
{
    public List<TraceItem> tracesList = [];

    public static BulletTraceManager? Instance => SceneInstance<BulletTraceManager>.Get();

    /// <summary>Shows nothing while all streaks of this kind are in flight.</summary>
    public void ShowTrace(string nameId, Vector3 from, Vector3 to)
    {
        foreach (var item in tracesList)
        {
            if (item.nameId != nameId)
                continue;
            item.Show(from, to);
            return;
        }
    }

    protected override void OnCreated()
    {
        foreach (var item in tracesList)
            item.Fill();
    }

    public class TraceItem
    {
        public string nameId = "";

        /// <summary>The one of which the others are copies.</summary>
        public BulletTrace donor;
        public int poolSize;

        private Queue<BulletTrace>? _idle;

        public void Fill()
        {
            _idle = new Queue<BulletTrace>(poolSize);
            for (var i = 0; i < poolSize; i++)
            {
                var trace = Copy(donor, donor.Transform.Parent);
                trace.onMoveComplete.Add(_idle.Enqueue);
                _idle.Enqueue(trace);
            }
            donor.GameObject.SetActive(false);
        }

        public void Show(Vector3 from, Vector3 to)
        {
            if (_idle is { Count: > 0 })
                _idle.Dequeue().Move(from, to);
        }
    }
}
