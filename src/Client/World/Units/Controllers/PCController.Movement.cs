using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;

namespace Ardo.World;

// Moving, stopping and sitting, and the messages about it to the server.
public sealed partial class PCController
{
    /// <summary>Seconds of movement that a message to the server covers in advance. The next message is sent before they are over.</summary>
    const float MOVE_AHEAD_SECONDS = 1.2f;

    Vector3 m_vInputDir, m_vToldDir;
    float m_fMoveDelay;

    /// <summary>Seconds between two movement messages while the direction stays the same.</summary>
    static float MoveDelay => (DataManager.Instance.Access<Data.World>().ZoneMetaData?.Move_sync_time ?? 500) / 1000f;

    static bool GoesByItself => AutoPlayManager.Instance is { IsApproach: true } or { IsAuto: true, IsPause: false };

    Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, SpaceMath.Euler(0, Yaw, 0));

    /// <summary>Moves in a direction of the pad, as seen by the camera. A character who sits or fishes gets up first.</summary>
    public void CommandMove(Vector3 dir)
    {
        Vector3 heading = SpaceMath.Normalize(CameraHandler.Instance?.TurnByCamera(dir) ?? dir);
        if (heading == Vector3.Zero) return;
        if (!p_UnitState.IsMoveAble())
        {
            GetUp();
            return;
        }
        AutoPlayManager.Instance.StopApproachUnit();
        bool bStart = !p_UnitAgent.p_IsMove;
        p_UnitAgent.MoveAlong(m_vInputDir = heading, p_UnitData.p_MoveSpeed);
        // Along a wall, the character moves in another direction than the player pushes, so the server gets the real direction.
        Vector3 here = p_Transform.Position;
        if (canSendMovePacket(bStart)) TellMove(EndOfWay(here, here + p_UnitAgent.Heading * (p_UnitData.p_MoveSpeed * MOVE_AHEAD_SECONDS)));
    }

    /// <summary>Moves to a point and informs the server.</summary>
    public void Move(Vector3 dest, bool forceSendPacket)
    {
        NavMeshManager.getNearestPoint(dest, ref dest);
        m_vInputDir = LogicFunc.GetTargetDir(dest, p_Transform.Position);
        if (canSendMovePacket(forceSendPacket)) TellMove(dest);
        p_UnitAgent.MoveStraight(dest, p_UnitData.p_MoveSpeed);
    }

    /// <summary>Stops the character. Without <paramref name="bForceStop"/>, other actions and movement by auto-play go on.</summary>
    public void MoveStop(bool bForceStop)
    {
        if (!p_UnitAgent.p_IsMove || p_UnitAgent.IsPushed || (!bForceStop && (!p_UnitState.IsMoveAble() || GoesByItself))) return;
        p_UnitAgent.MoveStop();
        p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        TellStop();
    }

    /// <summary>Whether a movement message is due: at the start, after the zone's interval, or earlier if the direction has changed.</summary>
    public bool canSendMovePacket(bool bForce) => bForce || m_fMoveDelay <= 0 || Vector3.Distance(m_vInputDir, m_vToldDir) > Main.Instance?.m_InputDelta;

    /// <summary>Asks the server to let the character sit down or stand up. Returns false if that isn't possible now.</summary>
    public bool CommandSit(bool bSit)
    {
        bool can = bSit ? p_UnitState.IsIdle() && !p_UnitData.IsVehicle() : p_UnitState.IsStaySeated();
        if (can) NetworkManager.Instance?.cn_update_ani(0, bSit);
        return can;
    }

    /// <summary>Makes a sitting character stand up, or a fishing character put his rod away. Returns false if the character neither sits nor fishes.</summary>
    public bool StandUp()
    {
        if (p_UnitState.IsSit()) CommandSit(bSit: false);
        else if (p_UnitState.IsChairSit()) NetworkManager.Instance?.cq_costume_chair_sit(0);
        else if (p_UnitState.IsFishing()) FishingManager.Instance?.Leave();
        else return false;
        return true;
    }

    static Vector3 EndOfWay(Vector3 here, Vector3 dest)
    {
        dest = NavMeshManager.GetReachablePoint(here, dest, checkNearestPoint: false);
        NavMeshManager.getNearestPoint(dest, ref dest);
        return dest;
    }

    /// <summary>
    /// Makes the character stand up. A held key calls this method in each frame, so the request is sent at most as often as movement messages.
    /// </summary>
    void GetUp()
    {
        if (m_fMoveDelay <= 0 && StandUp()) m_fMoveDelay = MoveDelay;
    }

    void TellStop()
    {
        m_fMoveDelay = 0;
        NetworkManager.Instance?.cn_zone_stop_unit(p_UnitData.InstantID, p_Transform.Position, Yaw);
    }

    void TellMove(Vector3 dest)
    {
        (m_vToldDir, m_fMoveDelay) = (m_vInputDir, MoveDelay);
        NetworkManager.Instance?.cn_zone_move_unit(dest);
    }
}
