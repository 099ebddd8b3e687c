using Ardo.Data;
using Ardo.Items;
using Ardo.Net;

namespace Ardo.World;

/// <summary>Leads the player's own character: it answers the player at once and tells the server.</summary>
public sealed partial class PCController : OtherPCController
{
    /// <summary>Seconds of the way that the server hears of; it is told anew before they are over.</summary>
    const float TOLD_AHEAD = 1.2f;

    Vector3 m_vToldDir;
    float m_fMoveDelay;

    /// <summary>Runs in a direction of the pad, as the camera sees it.</summary>
    public void CommandMove(Vector3 dir)
    {
        if (!p_UnitState.IsMoveAble()) return;
        Vector3 heading = Space.Unit(CameraHandler.Instance?.TurnByCamera(dir) ?? dir);
        if (heading == Vector3.Zero) return;
        bool bStart = !p_UnitAgent.p_IsMove;
        p_UnitAgent.MoveAlong(heading, p_UnitData.p_MoveSpeed);
        if (canSendMovePacket(heading, bStart)) SendMove(heading);
    }

    /// <summary>Goes to a point and tells the server.</summary>
    public void Move(Vector3 dest, bool forceSendPacket)
    {
        NavMeshManager.getNearestPoint(dest, ref dest);
        if (canSendMovePacket(m_vToldDir, forceSendPacket)) NetworkManager.Instance?.cn_zone_move_unit(dest);
        p_UnitAgent.MoveStraight(dest, p_UnitData.p_MoveSpeed);
    }

    /// <summary>Stands still, unless it stands already or is busy with something else.</summary>
    public void MoveStop(bool bForceStop)
    {
        if (!p_UnitAgent.p_IsMove || p_UnitAgent.IsPushed || (!bForceStop && !p_UnitState.IsMoveAble())) return;
        p_UnitAgent.MoveStop();
        p_UnitState.ChangeState(UnitState.eSTATE.Idle);
        TellStop();
    }

    /// <summary>A request goes out at the start, each time the zone's pause is over, and early when the direction turns.</summary>
    public bool canSendMovePacket(Vector3 heading, bool bForce) =>
        bForce || m_fMoveDelay <= 0 || Vector3.Distance(heading, m_vToldDir) > Main.Instance?.m_InputDelta;

    public override void OnDead()
    {
        base.OnDead();
        ClearCombo();
        MessageSender.Instance.GameShowRevival(isOtherPcRevival: false);
    }

    /// <summary>The character stands in the world: everything on the screen that shows it begins anew.</summary>
    public void playAni_OnLoadingComplete()
    {
        MessageSender.Instance.GameChangeExpGold(bIsExp: true, p_UnitData.Experience, bInit: true);
        MessageSender.Instance.GameUpdateCharacterInfo(bInit: true);
        MessageSender.Instance.GameFieldPKState();
        MessageSender.Instance.GameBuffSetPCId(p_UnitData.InstantID);
        VehicleManager.SetEquipVehicle(p_UnitData.VehicleDbId);
    }

    protected override void Update()
    {
        base.Update();
        m_fMoveDelay -= Clock.Delta;
        UpdateWish();
        UpdateSpirit();
        UpdateCombo();
    }

    void TellStop()
    {
        m_fMoveDelay = 0;
        NetworkManager.Instance?.cn_zone_stop_unit(p_UnitData.InstantID, p_Transform.Position, Yaw);
    }

    void SendMove(Vector3 heading)
    {
        m_vToldDir = heading;
        m_fMoveDelay = (DataManager.Instance.Access<Data.World>().ZoneMetaData?.Move_sync_time ?? 500) / 1000f;
        // Along a wall the way differs from where the player pushes.
        Vector3 here = p_Transform.Position, dest = here + p_UnitAgent.Heading * (p_UnitData.p_MoveSpeed * TOLD_AHEAD);
        NavMeshManager.GetRaycast(here, dest, ref dest);
        if (NavMeshManager.getNearestPoint(dest, ref dest)) NetworkManager.Instance?.cn_zone_move_unit(dest);
    }
}
