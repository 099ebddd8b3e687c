using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Fights between players. This part handles duels in the field, from the request to the result.</summary>
public sealed partial class PvpManager : SingletonMB<PvpManager>, IReconnected
{
    const float FIELD_PVP_WARING_TIME = 2, FIELD_PVP_UPDATE_TIME = 0.2f, EDGE = 0.7f, START_TIME = 2, MARK_TIME = 2;
    const int TOO_FAR = 22206;

    Routine? m_coUpdatePvp;

    /// <summary>The cool-downs from before the duel, which are restored after it; null outside of duels.</summary>
    IReadOnlyDictionary<int, long>? m_dicCoolTimes;

    static FieldPvp Duels => DataManager.Instance.Access<FieldPvp>();

    static bool IsRequestFieldPvp => DataManager.Instance.Access<Data.World>().ZoneMetaData is { Pvp: true };

    public static bool IsPvpPC() => Duels.IsPvpPC;

    public static bool IsPvpUnit(int nInstantId) => Duels.IsPvpUnit(nInstantId);

    /// <summary>Returns the opponent's instance id; 0 if there is no duel.</summary>
    public static int GetTargetUnitInstanceId() => Duels.GetPvpInfoPC()?.OtherInstantId ?? 0;

    /// <summary>Challenges another player, if the zone allows duels.</summary>
    public static void SetRequest(int nDefenderInstantId)
    {
        if (!IsRequestFieldPvp || DataManager.Instance.Player?.InstantID is not { } own) return;
        NetworkManager.Instance?.cq_field_pvp_ask(own, nDefenderInstantId);
        SetAnswer(own, nDefenderInstantId);
    }

    public static void SetAnswer(int nChallengeInstantId, int nDefenderInstantId) =>
        UIManager.Instance?.Open<FieldPvpRequestUI, FieldPvpRequestUI.FieldPvpRequestParam>(eUI_TYPE.FieldPvpRequest,
            new(nChallengeInstantId, nDefenderInstantId));

    public static void SetCancel() => UIManager.Instance?.Close(eUI_TYPE.FieldPvpRequest);

    /// <summary>Starts the countdown of a duel: closes windows, and lets the player dismount and stand up.</summary>
    public static void SetCountDown(int nChallengeInstantId, int nDefenderInstantId, int nCountTime, int nTime, float fRadius, Vector3 centre)
    {
        // Other players' duels need no preparation.
        if (DataManager.Instance.Player?.InstantID is not { } own || (own != nChallengeInstantId && own != nDefenderInstantId)) return;
        UIManager? ui = UIManager.Instance;
        // A dialogue stays open, because other code waits for its end.
        if (!DialogManager.IsDialogOpen) ui?.UICloseAllMenu();
        ui?.Open<CountdownUI, CountdownUI.CountdownParam>(eUI_TYPE.Countdown,
            new(CountdownUI.eContents.Etc, SelfClose: true, UseBlock: true, endCallback: null));
        GameManager.Open(eUI_TYPE.FieldPvpInfo);
        ui?.Close(eUI_TYPE.FieldPvpRequest);
        ui?.Close(eUI_TYPE.UserChoiceMenu);
        // A message may still be open, for example that another player has just declined.
        ui?.Close(eUI_TYPE.MsgBox);
        MessageSender.Instance.GameEnableVehicle(false);
        MessageSender.Instance.CountdownCount(nCountTime, withStart: false);
        Duels.Set(nChallengeInstantId, nDefenderInstantId, nTime, fRadius, centre, bPlayer: true);
        if (UnitManager.Instance?.PC?.p_UnitData.IsVehicle() == true) NetworkManager.Instance?.cq_zone_vehicle(0, 0);
        UnitManager.Instance?.PC?.StandUp();
        AutoPlayManager.Instance.WaitForPlayer(static () => !IsPvpPC());
    }

    public void SetStart(int nChallengeInstantId, int nDefenderInstantId)
    {
        int own = DataManager.Instance.Player?.InstantID ?? 0;
        if (own != nChallengeInstantId && own != nDefenderInstantId) return;
        foreach (int unit in (int[])[nChallengeInstantId, nDefenderInstantId])
            MessageSender.Instance.GameEnableUnitStatusBar(unit, bActive: true, bActiveName: true, bActiveHealth: true,
                bAlwaysHealth: true, bOptionApply: true);
        m_coUpdatePvp?.Stop();
        m_coUpdatePvp = StartRoutine(coUpdatePvp());
        GameManager.Open(eUI_TYPE.FieldPvpInfo);
        SetCancel();
        MessageSender.Instance.CountdownStart(START_TIME, bShake: false);
        MessageSender.Instance.GameFieldPvpStart();
        MessageSender.Instance.GameUpdateMinimapIcon();
        IReadOnlyDictionary<int, long> before = DataManager.Instance.Access<CoolTime>().PauseSkill();
        m_dicCoolTimes ??= before;
    }

    /// <summary>Ends a duel. A duel without a winner is a draw. For duels between other players, only the icons above the two players are shown.</summary>
    public void SetEnd(int nChallengerInstantId, int nDefenderInstantId, int nWinnerInstantId)
    {
        int loser = nWinnerInstantId == nChallengerInstantId ? nDefenderInstantId : nWinnerInstantId == nDefenderInstantId ? nChallengerInstantId : 0;
        if (Duels.GetPvpInfo(nChallengerInstantId) is not null)
            EndOwn(nChallengerInstantId, nDefenderInstantId, nWinnerInstantId);
        else if (loser != 0)
        {
            MessageSender.Instance.GameStateMark(nWinnerInstantId, UnitStateUI.eTYPE.FIELD_PVP_WIN, MARK_TIME);
            MessageSender.Instance.GameStateMark(loser, UnitStateUI.eTYPE.FIELD_PVP_LOSE, MARK_TIME);
        }
        else
        {
            foreach (int unit in (int[])[nChallengerInstantId, nDefenderInstantId])
                MessageSender.Instance.GameStateMark(unit, UnitStateUI.eTYPE.FIELD_PVP_DRAW, MARK_TIME);
        }
        UnitManager.Instance?.GetUnit(loser)?.p_UnitState.ChangeState(UnitState.eSTATE.DeadPvp, new UnitState.DeadPvpParam());
    }

    /// <summary>A player who is disconnected during a duel loses. The server's message about the end couldn't reach him, so the duel ends here.</summary>
    void IReconnected.OnReconnectComplete()
    {
        SetCancel();
        if (Duels.GetPvpInfoPC() is { } duel) EndOwn(duel.ChallengerInstantId, duel.DefenderInstantId, duel.OtherInstantId);
    }

    /// <summary>Ends all fights between players.</summary>
    public void Release()
    {
        ReleaseDuel();
        ReleaseMatch();
        Schedule.Release();
    }

    /// <summary>Ends the duel in the field; a colosseum match continues.</summary>
    internal void ReleaseDuel()
    {
        GoOnWithSkills();
        Duels.Release();
        m_coUpdatePvp?.Stop();
        m_coUpdatePvp = null;
    }

    /// <summary>Ends the colosseum match; implemented in PvpManager.Matches.cs.</summary>
    partial void ReleaseMatch();

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }

    void GoOnWithSkills()
    {
        if (m_dicCoolTimes is { } before) DataManager.Instance.Access<CoolTime>().GoOnWithSkill(before);
        m_dicCoolTimes = null;
    }

    void EndOwn(int nChallengerInstantId, int nDefenderInstantId, int nWinnerInstantId)
    {
        GoOnWithSkills();
        m_coUpdatePvp?.Stop();
        // The countdown is still open if the opponent has left during it.
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
        foreach (int unit in (int[])[nChallengerInstantId, nDefenderInstantId])
            MessageSender.Instance.GameEnableUnitStatusBar(unit, bActive: true, bActiveName: true, bActiveHealth: false,
                bAlwaysHealth: true, bOptionApply: true);
        UnitManager.Instance?.PC?.p_TargetProcessor.ClearTarget();
        AutoPlayManager.Instance.StopAuto(bSave: false);
        MessageSender.Instance.GameEnableVehicle(true);
        MessageSender.Instance.GameFieldPvpEnd(nWinnerInstantId);
        Duels.Release();
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Warns the player repeatedly while he is near the edge of the duel's area.</summary>
    static IEnumerator coUpdatePvp()
    {
        for (float warned = 0; Duels.GetPvpInfoPC() is { } duel;)
        {
            if (warned > 0) warned -= FIELD_PVP_UPDATE_TIME;
            else if (UnitManager.Instance?.PC is { } player && Vector3.Distance(duel.Pos, player.Node.Position) >= duel.Radius * EDGE)
            {
                warned = FIELD_PVP_WARING_TIME;
                InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(TOO_FAR) });
            }
            yield return Wait.Seconds(FIELD_PVP_UPDATE_TIME);
        }
    }
}
