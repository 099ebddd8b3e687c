using Ardo.World;

namespace Ardo.Content;

/// <summary>Shows the direction of the track and the distance to the goal while the camera looks the wrong way, or while the player is off the track.</summary>
public sealed class RacingGameBoardUI_Dir : Component
{
    const float TICK = 0.1f, WRONG = 60;

    /// <summary>
    /// Distance in metres to the next point of the track from which the player counts as off the track. On the short cuts the distance stays smaller.
    /// </summary>
    const float LOST = 25;

    public Node m_objRoot = null!, m_objDir = null!;
    public Label m_lbDistance = null!;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        Every(TICK, UpdateAutoNav);
    }

    void UpdateAutoNav()
    {
        if (MiniGameManager.Playing<RacingGameProcessor>() is not { WayAhead: { } goal } race || UnitManager.Instance?.PC is not { } pc
            || CameraHandler.Instance is not { } view)
        {
            m_objRoot.Active = false;
            return;
        }
        Vector3 ahead = view.TurnByCamera(Vector3.UnitZ), way = goal - pc.p_Transform.Position;
        // The angle is clockwise from the camera's direction.
        float angle = MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) - MathF.Atan2(ahead.X, ahead.Z), MathF.Tau) * 180 / MathF.PI;
        m_objRoot.Active = MathF.Abs(angle) > WRONG || way.Length() > LOST;
        m_objDir.LocalRotation = SpaceMath.Euler(0, 0, -angle);
        m_lbDistance.Text = $"{(int)(race.m_pMyUserData?.RemainDistance ?? 0)} m";
    }
}
