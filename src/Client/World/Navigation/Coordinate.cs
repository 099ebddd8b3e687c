namespace Ardo.World;

/// <summary>A waypoint that waits for its turn in a search, and the cost at which it was reached.</summary>
public readonly struct Coordinate(int m_nID, float m_fHeuristic)
{
    public int ID => m_nID;

    public float heuristic => m_fHeuristic;
}
