using unit_meta;

namespace Ardo.World;

/// <summary>The AI of a pet: it waits beside its owner, runs after him, meets other pets and helps to gather.</summary>
public sealed class PetAgent : Component
{
    const float FADE = 0.3f, TURN_SPEED = 5, FACES = 3;

    /// <summary>The pet's place beside its owner on foot, and beside a vehicle, of which the widest extends 0.85 m to each side.</summary>
    static readonly Vector3 s_place = new(0.5f, 0, -0.5f), s_placeOfRider = new(1.2f, 0, -0.5f);

    static readonly AniType_e[] s_gestures = [AniType_e.Pet_Idle_02, AniType_e.Pet_Mating, AniType_e.Pet_Idle_03];

    readonly StateMachine<PetAgent> m_machine = new();

    PetController m_pPetController = null!;
    UnitController m_pOwner = null!;
    Dictionary<E_PET_AI_TYPE, AIPetState> m_dicState = [];
    Quaternion m_qDestDir;
    ClipPlayer? m_pAnim;
    AniType_e m_ePlaying;

    /// <summary>The states of a pet's AI.</summary>
    public enum E_PET_AI_TYPE
    {
        E_NONE = 0,
        E_WAIT = 1,
        E_FOLLOW_OWNER_MOVE = 2,
        E_COMMUNE_MOVE = 3,
        E_GIMMICK_MOVE = 4,
        E_MAX = 5,
    }

    public E_PET_AI_TYPE m_eCurPetAiType { get; private set; } = E_PET_AI_TYPE.E_MAX;

    /// <summary>Whether the pet is playing a gesture. Afterwards it continues as before.</summary>
    public bool IsGesture { get; private set; }

    /// <summary>Whether the pet is still turning.</summary>
    public bool IsRotationState { get; private set; }

    public bool IsCommuneAnimPlayAble => m_eCurPetAiType != E_PET_AI_TYPE.E_COMMUNE_MOVE;

    public bool IsGimmickMoveState => m_eCurPetAiType == E_PET_AI_TYPE.E_GIMMICK_MOVE;

    public bool IsResting => m_eCurPetAiType == E_PET_AI_TYPE.E_WAIT && ((AIPetWaitState)m_dicState[m_eCurPetAiType]).IsResting;

    public Vector3 GetPetPosition() => Node.Position;

    /// <summary>Returns the pet's place beside its owner: behind him, a little to one side; farther to the side if he rides.</summary>
    public Vector3 GetRootPosition()
    {
        Vector3 beside = m_pOwner.p_UnitState.p_VehicleController is null ? s_place : s_placeOfRider;
        Vector3 place = m_pOwner.p_Transform.Position + Vector3.Transform(beside, m_pOwner.p_Transform.Rotation);
        NavMeshManager.getNearestPoint(place, ref place);
        return place;
    }

    public void Initialize(PetController controller, UnitController owner)
    {
        (m_pPetController, m_pOwner) = (controller, owner);
        m_pAnim = Node.Get<ClipPlayer>() ?? Node.GetAll<ClipPlayer>(below: true).FirstOrDefault();
        m_dicState = new()
        {
            [E_PET_AI_TYPE.E_NONE] = new AIPetNoneState(this),
            [E_PET_AI_TYPE.E_WAIT] = new AIPetWaitState(this),
            [E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE] = new AIPetFollwerOwnerState(this),
            [E_PET_AI_TYPE.E_COMMUNE_MOVE] = new AIPetCommuneMoveState(this),
            [E_PET_AI_TYPE.E_GIMMICK_MOVE] = new AIPetGimmickMoveState(this),
        };
        Appear();
        ChangeWaitState();
    }

    /// <summary>Updates the pet's state and rotation. Called once per frame.</summary>
    public void Execute(float fElapsed)
    {
        m_machine.Update(fElapsed);
        UpdateRotation(fElapsed);
        if (!IsGesture || !m_pPetController.IsOver) return;
        IsGesture = false;
        AnimationIdle();
    }

    public void ChangeWaitState() => ChangeState(E_PET_AI_TYPE.E_WAIT);

    public void ChangeMoveState()
    {
        IsGesture = false;
        ChangeState(E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE);
    }

    /// <summary>Makes the pet stand still, ready to play with another pet.</summary>
    public void ChangeCommuneAbleState() => ChangeState(E_PET_AI_TYPE.E_NONE);

    public void ChangeCommuneState(Vector3 goal, PetAgent partner, float fDist)
    {
        if (m_eCurPetAiType == E_PET_AI_TYPE.E_COMMUNE_MOVE) return;
        IsGesture = false;
        ((AIPetCommuneMoveState)m_dicState[E_PET_AI_TYPE.E_COMMUNE_MOVE]).Set(goal, partner, fDist);
        ChangeState(E_PET_AI_TYPE.E_COMMUNE_MOVE);
    }

    public void ChangeGimmickMoveState(Vector3 goal)
    {
        if (IsGimmickMoveState) return;
        IsGesture = false;
        ((AIPetGimmickMoveState)m_dicState[E_PET_AI_TYPE.E_GIMMICK_MOVE]).Set(goal);
        ChangeState(E_PET_AI_TYPE.E_GIMMICK_MOVE);
    }

    /// <summary>Plays a gesture. Does nothing unless the pet is waiting.</summary>
    public void SetGesture(int nIndex)
    {
        if (m_eCurPetAiType != E_PET_AI_TYPE.E_WAIT || (uint)nIndex >= s_gestures.Length) return;
        ((AIPetWaitState)m_dicState[m_eCurPetAiType]).Wake();
        PlayOnce(s_gestures[nIndex]);
    }

    /// <summary>Moves the pet one step and turns it in that direction. With a step of 0 it only turns.</summary>
    public void UpdateMove(Vector3 vDir, float fStep)
    {
        Node.Position += vDir * fStep;
        if ((vDir with { Y = 0 }).LengthSquared() < 1e-6f) return;
        m_qDestDir = Facing(vDir);
        IsRotationState = true;
    }

    /// <summary>Teleports the pet to its owner.</summary>
    public void Appear()
    {
        Node.Position = GetRootPosition();
        Node.Rotation = m_qDestDir = Facing(m_pOwner.p_Transform.Forward);
    }

    public void AnimationIdle() => Play(AniType_e.Idle01, bLoop: true);

    public void AnimationMove() => Play(AniType_e.Run, bLoop: true);

    public void AnimationWalk() => Play(AniType_e.Walk_Front, bLoop: true);

    public void AnimationMating() => Play(AniType_e.Pet_Mating, bLoop: true);

    public void AnimationPlay() => Play(AniType_e.Pet_Play, bLoop: true);

    /// <summary>Plays the animation of digging, which is different for each kind of pet.</summary>
    public void AnimationUnderground()
    {
        m_ePlaying = 0;
        m_pAnim?.CrossFade("underground", FADE);
    }

    public void PlayOnce(AniType_e eType)
    {
        IsGesture = true;
        Play(eType, bLoop: false);
    }

    public void Play(AniType_e eType, bool bLoop)
    {
        if (bLoop && m_ePlaying == eType) return;
        m_ePlaying = eType;
        m_pPetController.Play(eType, bLoop, FADE);
    }

    void ChangeState(E_PET_AI_TYPE eType)
    {
        if (m_eCurPetAiType == eType) return;
        m_eCurPetAiType = eType;
        m_machine.SetCurrentState(m_dicState[eType]);
    }

    void UpdateRotation(float fElapsed)
    {
        if (!IsRotationState) return;
        float cosine = MathF.Abs(Quaternion.Dot(Node.Rotation, m_qDestDir));
        IsRotationState = 2 * MathF.Acos(MathF.Min(1, cosine)) * 180 / MathF.PI > FACES;
        Node.Rotation = IsRotationState ? SpaceMath.Slerp(Node.Rotation, m_qDestDir, fElapsed * TURN_SPEED) : m_qDestDir;
    }

    /// <summary>Returns the rotation of a pet that looks in this direction. Models of pets face backwards.</summary>
    static Quaternion Facing(Vector3 way) => SpaceMath.Look(new(-way.X, 0, -way.Z));
}
