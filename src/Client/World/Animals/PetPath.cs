
namespace Ardo.World;

/// <summary>A pet's path over the ground. The pet is fast on long straight ways, and slows down before each corner and before the destination.</summary>
public sealed class PetPath(PetAgent pet)
{
    const float SPEED = 3, SLOWEST = 1, STROLL = 1.8f, TROT = 2.4f;

    List<Vector3> m_listPath = [];
    int m_nCurrentPathIndex;

    public bool IsOver => m_nCurrentPathIndex >= m_listPath.Count;

    public void Plan(Vector3 goal, bool bAddStart) =>
        (m_listPath, m_nCurrentPathIndex) = (WaypointManager.GetNavMeshPoint(pet.GetPetPosition(), goal, bAddStart), 0);

    public void Clear() => m_listPath = [];

    /// <summary>Moves the pet along the path for one frame.</summary>
    public void Go(float fElapsed)
    {
        if (IsOver) return;
        Vector3 way = m_listPath[m_nCurrentPathIndex] - pet.GetPetPosition();
        float distance = way.Length(), speed = MathF.Max(distance * SPEED, SLOWEST), step = speed * fElapsed;
        // A slow pet walks instead of running.
        if (speed < STROLL) pet.AnimationWalk();
        else if (speed > TROT) pet.AnimationMove();
        if (distance <= step) pet.Node.Position = m_listPath[m_nCurrentPathIndex++];
        else pet.UpdateMove(way / distance, step);
    }
}
