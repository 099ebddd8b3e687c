
namespace Ardo.World;

/// <summary>The pet walks to the object where it helps its owner to gather.</summary>
public sealed class AIPetGimmickMoveState(PetAgent pet) : AIPetState(pet)
{
    readonly PetPath m_path = new(pet);
    Vector3 m_vGoalPosition;

    public void Set(Vector3 goal) => m_vGoalPosition = goal;

    public override void Enter()
    {
        Pet.AnimationMove();
        NavMeshManager.getNearestPoint(m_vGoalPosition, ref m_vGoalPosition);
        m_path.Plan(m_vGoalPosition, bAddStart: true);
    }

    public override void Execute(float fElapsed)
    {
        if (!m_path.IsOver) m_path.Go(fElapsed);
        else if (!Pet.IsRotationState) Pet.ChangeCommuneAbleState();
    }
}
