using Ardo.Auto;
using Ardo.Combat;
using Ardo.Runs;

namespace Ardo.World;

// The direction in which the player pushes, from the pad on the screen, a stick or keys.
public sealed partial class InputManager
{
    VirtualPad? m_MoveStick;
    Vector3 m_vInputDir;

    /// <summary>The pad of the screen that is open.</summary>
    public VirtualPad? GetMoveStick() => m_MoveStick = m_MoveStick.Live() ?? InGameInfoUI.Current?.MoveStick ?? RunProcessor.Current?.MoveStick;

    /// <summary>Takes a direction of the pad, x to the right and z ahead; none lets the character stand.</summary>
    public void InputMoveDir(Vector3 dir, bool isBlockMove)
    {
        if (Pc is not { } pc) return;
        bool changed = dir != m_vInputDir;
        m_vInputDir = dir;
        if (isBlockMove || IsHeld) return;
        if (dir != Vector3.Zero)
        {
            // First, because a walk that is held up stops the character.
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

    /// <summary>Takes note of a direction without a step, as for a guide that shows the pad.</summary>
    public void ForcedDirection(Vector3 dir) => m_vInputDir = dir;

    /// <summary>Nobody pushes.</summary>
    public bool canInputMoveStop() => m_vInputDir == Vector3.Zero;

    public Vector3 GetInputDir() => GetMoveStick() is { } pad ? new(pad.Direction.X, 0, pad.Direction.Y) : Vector3.Zero;

    /// <summary>The direction on the ground in which the player pushes.</summary>
    public Vector3 GetDirectionByPad() => SpaceMath.Normalize(View?.TurnByCamera(GetInputDir()) ?? Vector3.Zero);

    /// <summary>Lets go of a target when somebody else is a better one now.</summary>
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
