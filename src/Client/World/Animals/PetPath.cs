
namespace Ardo.World;

/// <summary>The way of a pet over the ground. It hurries while it is far, and slows down as it comes near.</summary>
public sealed class PetPath(PetAgent pet)
{
    const float SPEED = 3, SLOWEST = 1, STROLL = 1.8f, TROT = 2.4f;

    List<Vector3> m_listPath = [];
    int m_nCurrentPathIndex;
    Vector3 m_vGoal;

    public bool IsOver => m_nCurrentPathIndex >= m_listPath.Count;

    public void Plan(Vector3 goal, bool bAddStart)
    {
        m_vGoal = goal;
        (m_listPath, m_nCurrentPathIndex) = (WaypointManager.GetNavMeshPoint(pet.GetPetPosition(), goal, bAddStart), 0);
    }

    public void Clear() => m_listPath = [];

    /// <summary>Goes on for a moment.</summary>
    public void Go(float fElapsed)
    {
        if (IsOver) return;
        float speed = MathF.Max(Vector3.Distance(pet.GetPetPosition(), m_vGoal) * SPEED, SLOWEST), step = speed * fElapsed;
        // The last steps are a stroll.
        if (speed < STROLL) pet.AnimationWalk();
        else if (speed > TROT) pet.AnimationMove();
        Vector3 way = m_listPath[m_nCurrentPathIndex] - pet.GetPetPosition();
        float distance = way.Length();
        if (distance <= step) pet.Node.Position = m_listPath[m_nCurrentPathIndex++];
        else pet.UpdateMove(way / distance, step);
    }
}
