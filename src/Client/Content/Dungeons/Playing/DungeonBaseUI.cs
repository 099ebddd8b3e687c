using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>Base of the boards that are shown during a run: remaining time, extra time, and the boss's health.</summary>
public abstract class DungeonBaseUI : UIBase2D
{
    const int IS_HERE = 21909;
    const float BANNER = 2.5f, START_SIGN = 2.2f, WON = 3;

    public Label m_lbTime = null!;

    /// <summary>Shows extra time that the player has won; null on boards without it.</summary>
    public Node? m_objPlusTime;

    public Label? m_lbPlusTime;

    /// <summary>Shows the dungeon's name and objective for a moment at the start.</summary>
    public Node m_objStart = null!;

    Routine? m_coUpdateTime, m_coShowPlusTime, m_coWaitCutScene;

    protected static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    public override void Initialize()
    {
        m_objStart.Active = false;
        m_objPlusTime?.Active = false;
        DungeonManager.SetDefaultTime(m_lbTime);
        On<Message.DungeonStartProcess>(() =>
        {
            // Waits until the countdown's start signal has disappeared, as it is in the same place.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Countdown) == true) After(START_SIGN, ShowStart);
            else ShowStart();
        });
        On<Message.DungeonTargetSpawn>(message => Restart(ref m_coWaitCutScene, coShowBoss(message.nTargetInstanceId)));
        On<Message.DungeonUpdateTime>(message => ShowTime(message.playTimeMs, message.remainTimeMs));
        On<Message.DungeonStopTime>(message =>
        {
            ReleaseCotask();
            DungeonManager.SetCurrentTimeFromPlayTimeMs(m_lbTime, message.playTimeMs);
        });
        On<Message.DungeonChangeTime>(message =>
        {
            ShowTime(0, message.remainderTimeMs);
            if (m_objPlusTime is not null) Restart(ref m_coShowPlusTime, coShowPlusTime(message.accTimeMs));
        });
    }

    [Bound]
    public void OnClickExit() => InGameInfoContentManager.OnDungeonStop();

    protected void ReleaseCotask()
    {
        m_coUpdateTime?.Stop();
        m_coShowPlusTime?.Stop();
        m_objPlusTime?.Active = false;
    }

    protected virtual void ShowStart()
    {
        m_objStart.Active = true;
        WidgetTween.Replay(m_objStart);
        After(BANNER, () => m_objStart.Active = false);
    }

    void Restart(ref Routine? running, IEnumerator steps)
    {
        running?.Stop();
        running = StartRoutine(steps, keep: true);
    }

    /// <summary>Starts the timer. It uses wall time, because the server's time also runs while the client is paused.</summary>
    void ShowTime(int playTimeMs, int remainTimeMs)
    {
        float left = remainTimeMs > 0 ? remainTimeMs : (Run.DungeonMeta?.Time_play ?? 0) - playTimeMs;
        Restart(ref m_coUpdateTime, coUpdateTime(left * 0.001f));
    }

    IEnumerator coUpdateTime(float left)
    {
        for (double end = Clock.WallTime + left; end > Clock.WallTime;)
        {
            DungeonManager.SetCurrentTime(m_lbTime, (float)(end - Clock.WallTime));
            yield return null;
        }
        DungeonManager.SetCurrentTime(m_lbTime, 0);
    }

    IEnumerator coShowPlusTime(int wonMs)
    {
        m_lbPlusTime?.Text = $"+{wonMs / 1000}";
        m_objPlusTime?.Active = true;
        yield return Wait.Seconds(WON);
        m_objPlusTime?.Active = false;
    }

    /// <summary>Shows the boss's health gauge as soon as the run has begun and the boss's introduction is over.</summary>
    IEnumerator coShowBoss(int unit)
    {
        DungeonManager manager = DungeonManager.Instance;
        while (manager.DungeonState < Event_Zone_Step_e.CountDown) yield return null;
        while (manager.DungeonEventState == DungeonEventState_e.BossEvent || manager.IsShowBossEvent) yield return null;
        if (UnitManager.Instance?.GetUnit(unit)?.p_UnitData is not { } boss) yield break;
        UIManager.Instance?.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(unit, isInit: true));
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(IS_HERE, boss.UnitMetaData.Meta_name ?? ""), UsingBBCode = true,
        });
    }
}
