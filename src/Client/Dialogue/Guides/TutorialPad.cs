using Ardo.World;

namespace Ardo.Dialogue;

/// <summary>
/// Blocks the move pad while a lesson asks the player to push it. Then holds the handle in this direction during the next step, in which the character dodges
/// there.
/// </summary>
sealed class TutorialPad
{
    /// <summary>Distance of the held handle from the middle of the pad.</summary>
    const float HANDLE = 100;

    /// <summary>Seconds in which the next step has to arrive, and seconds between the dodge and the release of the pad.</summary>
    const float NEXT_STEP = 3, DODGE = 0.1f;

    VirtualPad? m_pad;
    double m_until;

    /// <summary>Blocks the pad. It still shows where the player pushes, but the character doesn't move.</summary>
    public void Block()
    {
        if (m_pad.Live() is not null || InputManager.Instance?.GetMoveStick() is not { } pad) return;
        (m_pad, m_until) = (pad, double.MaxValue);
        pad.SetBlockMove(true);
    }

    /// <summary>Holds the handle in a direction of the pad, and turns the character there.</summary>
    public void Hold(Vector3 direction)
    {
        if (m_pad.Live() is not { } pad) return;
        m_until = Clock.Time + NEXT_STEP;
        // The pad may have been released after a defeat in the prologue. It is blocked again, because only a blocked pad moves its handle back to the middle
        // when the lesson releases it.
        if (!pad.BlockMove) pad.SetBlockMove(true);
        pad.StopAllCotasksNoReset();
        pad.SetHandlePos(new(direction.X * HANDLE, direction.Z * HANDLE, 0));
        InputManager.Instance?.ForcedDirection(direction);
        if (CameraHandler.Instance is { } view) UnitManager.Instance?.PC?.LookAt(view.TurnByCamera(direction));
    }

    /// <summary>Keeps the pad held while the next step is shown.</summary>
    public void Keep() => m_until = double.MaxValue;

    /// <summary>Releases the pad as soon as the dodge has begun.</summary>
    public void ReleaseSoon() => m_until = Clock.Time + DODGE;

    public void Expire()
    {
        if (Clock.Time >= m_until) Release();
    }

    public void Release()
    {
        VirtualPad? pad = m_pad.Live();
        m_pad = null;
        // While all input is blocked, the pad stays blocked, too. It is released together with the input.
        if (InputManager.Instance?.bInputBlock != true) pad?.SetBlockMove(false);
    }
}
