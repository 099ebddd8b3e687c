namespace Ardo.World;

/// <summary>A waypoint in the queue of a path search, with the cost of reaching it.</summary>
public readonly struct Coordinate(int m_nID, float m_fHeuristic)
{
    public int ID => m_nID;

    public float heuristic => m_fHeuristic;
}
