using Ardo.Auto;
using Ardo.Combat;
using Ardo.Runs;

namespace Ardo.World;

// The direction in which the player moves, from the pad on the screen, a stick or keys.
public sealed partial class InputManager
{
    VirtualPad? m_MoveStick;
    Vector3 m_vInputDir;

    /// <summary>Returns the pad of the open screen; null if there is none.</summary>
    public VirtualPad? GetMoveStick() => m_MoveStick = m_MoveStick.Live() ?? InGameInfoUI.Current?.MoveStick ?? RunProcessor.Current?.MoveStick;

    /// <summary>Moves the character in a direction of the pad, with x to the right and z ahead. Zero stops him.</summary>
    public void InputMoveDir(Vector3 dir, bool isBlockMove)
    {
        if (Pc is not { } pc) return;
        bool changed = dir != m_vInputDir;
        m_vInputDir = dir;
        if (isBlockMove || IsMovementBlocked) return;
        if (dir != Vector3.Zero)
        {
            // An automatic walk has to end before the character gets the new direction, because its end stops him.
            AutoPlayManager.Instance.StopApproachUnit();
            AutoPlayManager.Instance.PauseForPlayer();
            pc.CommandMove(dir);
            pc.p_TargetProcessor.SetTargetAngle(true);
            CheckClearTarget(pc);
            FindTarget();
        }
        else if (changed)
        {
            pc.MoveStop(bForceStop: false);
            pc.p_TargetProcessor.SetTargetAngle(false);
            FindTarget();
        }
    }

    /// <summary>Stores a direction without moving the character, for tutorials.</summary>
    public void ForcedDirection(Vector3 dir) => m_vInputDir = dir;

    /// <summary>Whether the player isn't pushing any direction.</summary>
    public bool canInputMoveStop() => m_vInputDir == Vector3.Zero;

    public Vector3 GetInputDir() => GetMoveStick() is { } pad ? new(pad.Direction.X, 0, pad.Direction.Y) : Vector3.Zero;

    /// <summary>Returns the direction on the ground in which the player pushes.</summary>
    public Vector3 GetDirectionByPad() => SpaceMath.Normalize(View?.TurnByCamera(GetInputDir()) ?? Vector3.Zero);

    /// <summary>Clears the target if another unit is a better one now.</summary>
    static void CheckClearTarget(PCController pc)
    {
        TargetProcessor targets = pc.p_TargetProcessor;
        if (!targets.IsTarget() || View is { IsZoneLockOnState: true } or { IsUnitLockOnState: true } || !pc.p_UnitState.IsMoveAble())
            return;
        if (targets.TryFindTarget(0, 0) is { } other && targets.CheckChangedTarget(other.p_UnitData.InstantID)) targets.ClearTarget();
    }

    static void FindTarget()
    {
        if (Pc?.p_TargetProcessor is not { } targets || targets.IsTarget()) return;
        if (AutoPlayManager.Instance.IsAuto) AutoPlayManager.Instance.FindAutoTarget();
        else targets.FindTarget(0, 0);
    }
}
