namespace Korvath;

/// <summary>Waypoints that somebody has joined by hand, and the shortest way along them.</summary>
public class PathManager : Component
{
    public static PathManager? Instance => SceneInstance<PathManager>.Get();

    public void GetPathToTargetPoint(string targetName) { }

    public GameObject? GetNearestPoint() => null;

    public class GraphEdge(GraphVertex connectedVertex, float edgeWeight)
    {
        public GraphVertex connectedVertex { get; } = connectedVertex;

        public float edgeWeight { get; } = edgeWeight;
    }

    /// <summary>A waypoint: the object that stands there, with its ways.</summary>
    public class GraphVertex(GameObject obj)
    {
        public readonly List<GraphEdge> edges = [];

        public GameObject obj { get; } = obj;

        public void AddEdge(GraphEdge edge) => edges.Add(edge);

        public void AddEdge(GraphVertex to, float weight) => AddEdge(new GraphEdge(to, weight));

        public override string ToString() => obj.Name;
    }

    public class Graph
    {
        public readonly List<GraphVertex> vertices = [];

        public void AddVertex(GameObject obj) => vertices.Add(new GraphVertex(obj));

        /// <summary>One can go both ways. Objects that are no waypoints are left out.</summary>
        public void AddEdge(GameObject a, GameObject b, float weight)
        {
            if (FindVertex(a) is not { } first || FindVertex(b) is not { } second)
                return;
            first.AddEdge(second, weight);
            second.AddEdge(first, weight);
        }

        public GraphVertex? FindVertex(GameObject obj) => vertices.Find(vertex => vertex.obj == obj);
    }
}
