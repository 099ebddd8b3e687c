using Ardo.Auto;
using Ardo.Net;

namespace Ardo.World;

// Teleports units. For the player's own character the screen fades out meanwhile.
public sealed partial class UnitManager
{
    const float COVERED = 0.75f, SETTLED = 0.5f, FADE = 1;

    /// <summary>Seconds after which the screen fades in again, even if the ground hasn't been loaded.</summary>
    const float LONGEST_WAIT = 10;

    /// <summary>The search for the ground begins this high above the feet and goes this far down, in metres.</summary>
    const float ABOVE = 1, DEEP = 100;

    /// <summary>Number of times that the player's character has been teleported.</summary>
    int m_nWarps;

    public void Warp(UnitController UnitObj, Vector3 vDestPos, float fAngle)
    {
        if (UnitObj is PCController pc) StartRoutine(coWarp(pc, vDestPos, fAngle));
        else Place(UnitObj, vDestPos, fAngle);
    }

    IEnumerator coWarp(PCController pc, Vector3 vDestPos, float fAngle)
    {
        int warp = ++m_nWarps;
        pc.p_UnitAgent.MoveStop();
        using (new ScreenFade(FADE, FADE))
        using (CameraHandler.Instance?.Hold())
        {
            yield return Wait.Seconds(COVERED);
            if (pc.Live() is not null)
            {
                Place(pc, vDestPos, fAngle);
                PetHandler.OwnAgent?.Appear();
                for (float waited = 0; waited < LONGEST_WAIT && !StandsOnGround(pc); waited += Clock.Delta) yield return null;
                yield return Wait.Seconds(SETTLED);
            }
            if (pc.Live() is not null) CameraHandler.Instance?.SetTargetNPosition(pc);
        }
        NetworkManager.Instance?.cn_event_warp_complete();
        // If the character has been teleported again meanwhile, it must not walk back to where this teleport has led.
        if (warp == m_nWarps && pc.Live() is not null && !pc.p_UnitState.IsDead()) pc.Move(vDestPos, forceSendPacket: true);
        AutoPlayManager.Instance.RestartAuto();
    }

    static void Place(UnitController unit, Vector3 dest, float angle)
    {
        // The server has ended sitting.
        if (unit.p_UnitState.IsSit()) unit.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(angle);
        unit.p_UnitAgent.MoveWarp(dest, checkNearestPoint: true, checkRayCast: false);
    }

    static bool StandsOnGround(UnitController unit) =>
        Physics.Cast(new(unit.p_Transform.Position + (Vector3.UnitY * ABOVE), -Vector3.UnitY), DEEP, Layers.Mask("Background_Terrain"), out _);
}
