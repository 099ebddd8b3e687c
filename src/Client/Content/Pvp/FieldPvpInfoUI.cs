/*
 * Runs the duel window as a sequence of routines, each started by a message: countdown, start,
 * then end. Run stops the previous routine first, so a new phase takes over the labels and the
 * arrow from the old one. The start phase steers the arrow every frame, and the end phase shows
 * the result and closes the window.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Shown during a duel in the field: remaining time, the opponent's direction, and the result.</summary>
public sealed class FieldPvpInfoUI : UIBase2D
{
    const float MAX_END_TIME = 3;
    const int USUAL_TIME = 180;

    public RemainTimeLabel m_lbTimer = null!;
    public Node m_objResult = null!, m_objWinSymbol = null!, m_objLoseSymbol = null!, m_objDrawSymbol = null!, m_objCountDown = null!;
    public Label m_lbCountDown = null!;
    public Widget m_objEnemyArrow = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FieldPvpInfo;

    public override void Initialize()
    {
        On<Message.GameFieldPvpCountDown>(message => Run(coCountDown(message.nCountDown)));
        On<Message.GameFieldPvpStart>(_ => Run(coStart()));
        On<Message.GameFieldPvpEnd>(message => Run(coEnd(message.nWinnerInstantId)));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objResult.Active = m_objEnemyArrow.Active = m_objCountDown.Active = false;
        m_lbTimer.setStartTime(USUAL_TIME);
    }

    void Run(IEnumerator steps)
    {
        StopRoutines();
        StartRoutine(steps);
    }

    IEnumerator coCountDown(int seconds)
    {
        // With 3 seconds the label shows 3, 2, 1 and is then hidden; with 0 it is hidden again at
        // once.
        for (m_objCountDown.Active = true; seconds > 0; seconds--)
        {
            m_lbCountDown.Text = $"{seconds}";
            yield return Wait.RealSeconds(1);
        }
        m_objCountDown.Active = false;
    }

    IEnumerator coStart()
    {
        // The countdown routine may have been stopped before it could hide its label.
        m_objCountDown.Active = false;
        UnitManager.Instance?.PC?.ClearSpirit();
        if (DataManager.Instance.Access<FieldPvp>().GetPvpInfoPC() is not { } duel) yield break;
        float left = duel.m_fRemainTime;
        m_lbTimer.setRemainTime((int)left);
        yield return Wait.Seconds(1);
        // Ends when the time is used up or the opponent's unit can no longer be found.
        for (; left >= 0 && UnitManager.Instance?.GetUnit(duel.OtherInstantId) is { } other; left -= Clock.RealDelta)
        {
            UpdateArrow(other.Node.Position);
            yield return null;
        }
    }

    IEnumerator coEnd(int nWinnerInstantId)
    {
        UnitManager.Instance?.PC?.ClearSpirit();
        m_objEnemyArrow.Active = false;
        m_lbTimer.stopTimer();
        // Without a player, own is 0: no result is shown and the window closes without the wait.
        int own = DataManager.Instance.Player?.InstantID ?? 0;
        m_objResult.Active = own != 0;
        // Winner 0 is a draw. If own is 5, winner 5 shows the win symbol and winner 7 the lose
        // symbol.
        m_objDrawSymbol.Active = nWinnerInstantId == 0;
        m_objWinSymbol.Active = nWinnerInstantId > 0 && nWinnerInstantId == own;
        m_objLoseSymbol.Active = nWinnerInstantId > 0 && nWinnerInstantId != own;
        if (own != 0) yield return Wait.RealSeconds(MAX_END_TIME);
        SelfClose();
    }

    /// <summary>Points an arrow at the opponent while he isn't on the screen.</summary>
    void UpdateArrow(Vector3 other)
    {
        if (CameraHandler.Instance?.MainCamera is not { } camera || UnitManager.Instance?.PC is not { } player) return;
        Vector3 spot = camera.ToViewport(other);
        // The screen spans 0 to 1 in X and Y; Z of 0 or less means that the opponent is not in
        // front of the camera.
        m_objEnemyArrow.Active = spot.Z <= 0 || spot.X <= 0 || spot.Y <= 0 || spot.X >= 1 || spot.Y >= 1;
        Vector3 from = player.Node.Position - camera.Node.Position, to = player.Node.Position - other;
        // Signed angle on the ground plane, from cross and dot product; height is ignored. Looking
        // along +Z with the opponent at +X, to points to -X, the angle is -90 and the rotation
        // 450, the same as 90.
        float angle = MathF.Atan2((from.Z * to.X) - (from.X * to.Z), (from.X * to.X) + (from.Z * to.Z)) * 180 / MathF.PI;
        m_objEnemyArrow.Node.LocalRotation = SpaceMath.Euler(0, 0, 360 - angle);
    }
}
