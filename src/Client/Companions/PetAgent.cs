/*
 * Moves a pet by a small state machine with two working states, waiting and following. Initialize
 * must come before Execute, which advances the shared path timer, runs the current state and then
 * turns the pet towards m_qDestDir. Waiting changes to following when the pet is too far from
 * GetRootPosition, and following changes back when its path is used up. FindPath replaces the path
 * at short intervals, since the owner may keep moving.
 */
using Ardo.World;
using unit_meta;

namespace Ardo.Companions;

/// <summary>Lets a pet wait beside its owner and run after it.</summary>
public sealed class PetAgent : Component
{
    const float FADE = 0.3f, LOOKS_AGAIN = 0.2f, NEAR = 0.3f, SPEED = 3, SLOWEST = 1, TURN_SPEED = 5;

    /// <summary>Whom nothing but a leap could bring back appears beside its owner.</summary>
    const float LOST = 20;

    static readonly Vector3 s_place = new(0.5f, 0, -0.5f);

    static readonly AniType_e[] s_gestures = [AniType_e.Pet_Idle_02, AniType_e.Pet_Mating, AniType_e.Pet_Idle_03];

    PetController m_pPetController = null!;
    UnitController m_pOwner = null!;
    List<Vector3> m_listPath = [];
    int m_nCurrentPathIndex;
    float m_fUpdatePathTime, m_fGesture;
    Quaternion m_qDestDir;

    /// <summary>What a pet is about.</summary>
    public enum E_PET_AI_TYPE
    {
        E_NONE = 0,
        E_WAIT = 1,
        E_FOLLOW_OWNER_MOVE = 2,
        E_COMMUNE_MOVE = 3,
        E_GIMMICK_MOVE = 4,
        E_MAX = 5,
    }

    /// <summary>
    /// Starts at E_MAX so that the first ChangeWaitState gets past its guard and plays the idle
    /// animation.
    /// </summary>
    public E_PET_AI_TYPE m_eCurPetAiType { get; private set; } = E_PET_AI_TYPE.E_MAX;

    public Vector3 GetPetPosition() => Node.Position;

    /// <summary>Where it would like to be: behind its owner, a little aside.</summary>
    public Vector3 GetRootPosition()
    {
        Vector3 place = m_pOwner.p_Transform.Position + Vector3.Transform(s_place, m_pOwner.p_Transform.Rotation);
        NavMeshManager.getNearestPoint(place, ref place);
        return place;
    }

    public void Initialize(PetController controller, UnitController owner)
    {
        (m_pPetController, m_pOwner) = (controller, owner);
        Appear();
        ChangeWaitState();
    }

    /// <summary>The pet's part of a frame.</summary>
    public void Execute(float fElapsed)
    {
        m_fUpdatePathTime += fElapsed;
        if (m_eCurPetAiType == E_PET_AI_TYPE.E_WAIT) Wait(fElapsed);
        else if (m_eCurPetAiType == E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE) Follow(fElapsed);
        Node.Rotation = Space.Turn(Node.Rotation, m_qDestDir, fElapsed * TURN_SPEED);
    }

    public void ChangeWaitState()
    {
        if (m_eCurPetAiType == E_PET_AI_TYPE.E_WAIT) return;
        m_eCurPetAiType = E_PET_AI_TYPE.E_WAIT;
        m_pPetController.Play(AniType_e.Idle01, bLoop: true, FADE);
    }

    public void ChangeMoveState()
    {
        if (m_eCurPetAiType == E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE) return;
        (m_eCurPetAiType, m_fGesture) = (E_PET_AI_TYPE.E_FOLLOW_OWNER_MOVE, 0);
        m_pPetController.Play(AniType_e.Run, bLoop: true, FADE);
        FindPath();
    }

    /// <summary>Shows a trick while it waits.</summary>
    public void SetGesture(int nIndex)
    {
        // The cast to uint turns a negative index into a huge number, so one comparison rejects
        // both ends.
        if (m_eCurPetAiType != E_PET_AI_TYPE.E_WAIT || (uint)nIndex >= s_gestures.Length) return;
        m_pPetController.Play(s_gestures[nIndex], bLoop: false, FADE);
        m_fGesture = 2;
    }

    void Wait(float fElapsed)
    {
        // Returns to idle once, in the frame in which the gesture's 2 seconds run out.
        if (m_fGesture > 0 && (m_fGesture -= fElapsed) <= 0) m_pPetController.Play(AniType_e.Idle01, bLoop: true, FADE);
        if (m_fUpdatePathTime < LOOKS_AGAIN) return;
        m_fUpdatePathTime = 0;
        if (Vector3.Distance(Node.Position, GetRootPosition()) > NEAR) ChangeMoveState();
    }

    void Follow(float fElapsed)
    {
        float away = Vector3.Distance(Node.Position, GetRootPosition());
        // Appear empties the path, so unless FindPath is due in this frame, the pet goes over to
        // waiting below.
        if (away > LOST) Appear();
        if (m_fUpdatePathTime > LOOKS_AGAIN) FindPath();
        if (m_nCurrentPathIndex >= m_listPath.Count)
        {
            ChangeWaitState();
            return;
        }
        Vector3 way = m_listPath[m_nCurrentPathIndex] - Node.Position;
        // Speed grows with the distance to the goal: 2 units away gives 6 per second, so 0.12 in a
        // frame of 0.02 seconds; below a third of a unit, SLOWEST keeps it at 1.
        float distance = way.Length(), step = Math.Max(away * SPEED, SLOWEST) * fElapsed;
        // Lands exactly on the point instead of overshooting; this also catches a distance of 0,
        // which would break the division below.
        if (distance <= step)
        {
            Node.Position = m_listPath[m_nCurrentPathIndex++];
            return;
        }
        Node.Position += way * (step / distance);
        // An almost vertical step has no usable heading, so the pet keeps its old one.
        if ((way with { Y = 0 }).LengthSquared() > 1e-6f) m_qDestDir = Facing(way);
    }

    void FindPath()
    {
        m_fUpdatePathTime = 0;
        (m_listPath, m_nCurrentPathIndex) = (WaypointManager.GetNavMeshPoint(Node.Position, GetRootPosition(), bAddStart: false), 0);
    }

    void Appear()
    {
        Node.Position = GetRootPosition();
        Node.Rotation = m_qDestDir = Facing(m_pOwner.p_Transform.Forward);
        m_listPath = [];
    }

    /// <summary>Models look backwards.</summary>
    static Quaternion Facing(Vector3 way) => Space.Look(new(-way.X, 0, -way.Z));
}
