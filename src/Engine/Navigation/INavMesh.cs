namespace Ardo.Engine;

/// <summary>The walkable surface of a zone. A question that fails leaves its outputs as they were.</summary>
public interface INavMesh
{
    /// <summary>Takes another surface; the present one stays when the bytes are unsound.</summary>
    bool Load(byte[] mesh);

    /// <summary>The nearest walkable point, at most 4 units away sideways and at any height.</summary>
    bool Nearest(Vector3 p, ref Vector3 onMesh);

    /// <summary>
    /// The shortest way as corner points, the first and the last on the surface; gives their number, 0 when there is no way or no room for it.
    /// </summary>
    int Path(Vector3 from, Vector3 to, Span<Vector3> points);

    /// <summary>True when a straight move leaves the surface before its end, and where.</summary>
    bool Cast(Vector3 from, Vector3 to, ref Vector3 stop);
}
