
namespace Ardo.World;

/// <summary>The pet walks to another pet and turns towards it.</summary>
public sealed class AIPetCommuneMoveState(PetAgent pet) : AIPetState(pet)
{
    const float BESIDE = 0.3f;

    /// <summary>Distance in metres between the centres of two pets that touch.</summary>
    const float BODIES = 0.4f;

    readonly PetPath m_path = new(pet);
    PetAgent? m_pPetAgent;
    Vector3 m_vGoalPosition;
    float m_fDist;
    bool m_bCheckDist, m_bFacing;

    /// <summary>Sets where the pet goes and whom it meets. If the partner is the pet itself, the pet stays where it is.</summary>
    public void Set(Vector3 goal, PetAgent partner, float fDist) => (m_vGoalPosition, m_pPetAgent, m_fDist) = (goal, partner, fDist + BODIES);

    public override void Enter()
    {
        Pet.AnimationMove();
        m_bFacing = false;
        Vector3 partner = m_pPetAgent!.GetPetPosition(), own = Pet.GetPetPosition();
        m_bCheckDist = Vector3.Distance(own, partner) >= m_fDist;
        Vector3 goal = m_bCheckDist ? m_vGoalPosition : partner + (SpaceMath.Normalize(own - partner) * (BESIDE + BODIES));
        if (m_pPetAgent == Pet) goal = own;
        NavMeshManager.getNearestPoint(goal, ref goal);
        m_path.Plan(goal, bAddStart: true);
    }

    public override void Execute(float fElapsed)
    {
        PetAgent? partner = m_pPetAgent.Live();
        // If the other pet has gone, this pet stops.
        if (partner is null || (m_bCheckDist && Vector3.Distance(Pet.GetPetPosition(), partner.GetPetPosition()) < m_fDist)) m_path.Clear();
        if (!m_path.IsOver)
        {
            m_path.Go(fElapsed);
            return;
        }
        if (!m_bFacing && partner is not null && partner != Pet) Pet.UpdateMove(partner.GetPetPosition() - Pet.GetPetPosition(), 0);
        m_bFacing = true;
        if (!Pet.IsRotationState) Pet.ChangeCommuneAbleState();
    }
}
