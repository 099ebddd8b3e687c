namespace Ardo.World;

/// <summary>The pet runs after its owner.</summary>
public sealed class AIPetFollwerOwnerState(PetAgent pet) : AIPetState(pet)
{
    const float LOOKS_AGAIN = 0.2f;

    /// <summary>Distance in metres beyond which the pet is teleported to its owner.</summary>
    const float LOST = 20;

    readonly PetPath m_path = new(pet);
    float m_fUpdatePathTime;

    public override void Enter()
    {
        Pet.AnimationMove();
        Plan();
    }

    public override void Execute(float fElapsed)
    {
        m_fUpdatePathTime += fElapsed;
        if (Vector3.Distance(Pet.GetPetPosition(), Pet.GetRootPosition()) > LOST) Pet.Appear();
        if (m_fUpdatePathTime > LOOKS_AGAIN) Plan();
        if (!m_path.IsOver) m_path.Go(fElapsed);
        else if (!Pet.IsRotationState) Pet.ChangeWaitState();
    }

    void Plan()
    {
        m_fUpdatePathTime = 0;
        m_path.Plan(Pet.GetRootPosition(), bAddStart: false);
    }
}
