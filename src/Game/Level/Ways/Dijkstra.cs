namespace Korvath;

/// <summary>Spare: the player is led by a <see cref="PathIndicator"/> over the ground itself. Finds the shortest way between two waypoints.</summary>
public class Dijkstra(PathManager.Graph graph)
{
    private readonly List<GraphVertexInfo> infos = [];

    /// <summary>Both ends are in it; empty if there is no way.</summary>
    public List<GameObject> FindShortestPath(GameObject start, GameObject finish) =>
        graph.FindVertex(start) is { } from && graph.FindVertex(finish) is { } to ? FindShortestPath(from, to) : [];

    public List<GameObject> FindShortestPath(PathManager.GraphVertex start, PathManager.GraphVertex finish)
    {
        InitInfo();
        GetVertexInfo(start)!.edgesWeightSum = 0;
        while (FindUnvisitedVertexWithMinSum() is { } nearest)
            SetSumToNextVertex(nearest);
        return GetPath(start, finish);
    }

    private void InitInfo()
    {
        infos.Clear();
        infos.AddRange(graph.vertices.Select(static vertex => new GraphVertexInfo(vertex)));
    }

    private GraphVertexInfo? GetVertexInfo(PathManager.GraphVertex vertex) => infos.Find(info => info.vertex == vertex);

    private GraphVertexInfo? FindUnvisitedVertexWithMinSum() =>
        infos.Where(static info => info.unvisited && info.edgesWeightSum < float.MaxValue).MinBy(static info => info.edgesWeightSum);

    private void SetSumToNextVertex(GraphVertexInfo info)
    {
        info.unvisited = false;
        foreach (var edge in info.vertex.edges)
            if (GetVertexInfo(edge.connectedVertex) is { } next && info.edgesWeightSum + edge.edgeWeight < next.edgesWeightSum)
                (next.edgesWeightSum, next.previousVertex) = (info.edgesWeightSum + edge.edgeWeight, info.vertex);
    }

    private List<GameObject> GetPath(PathManager.GraphVertex start, PathManager.GraphVertex end)
    {
        var path = new List<GameObject> { end.obj };
        for (var vertex = end; vertex != start;)
        {
            if (GetVertexInfo(vertex)?.previousVertex is not { } previous)
                return [];
            path.Insert(0, (vertex = previous).obj);
        }
        return path;
    }

    private sealed class GraphVertexInfo(PathManager.GraphVertex vertex)
    {
        public readonly PathManager.GraphVertex vertex = vertex;
        public bool unvisited = true;
        public float edgesWeightSum = float.MaxValue;
        public PathManager.GraphVertex? previousVertex;
    }
}
