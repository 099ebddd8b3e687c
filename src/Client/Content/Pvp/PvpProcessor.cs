using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_msg_pvp;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>A match in the Round, from the way in to who has won. What it counts for the player stands here; what it looks like, in its kinds.</summary>
public abstract class PvpProcessor : RunProcessor
{
    const float START_TIME = 2, KILL_LOG_TIME = 3;

    List<ColosseumAttackerInfo>? m_attackerInfos;
    float m_fPlayTime, m_fCountTime;
    double m_fPlaySyncTime;
    bool m_bHidesGame;

    public Event_Zone_Step_e ProcessStep { get; private set; }

    /// <summary>The player has been told how it ended.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The player has left: what is still said of it isn't for him.</summary>
    public bool IsExitPvpMode { get; private set; }

    /// <summary>How long it goes on, in seconds.</summary>
    public float EndTime { get; private set; }

    /// <summary>None before it begins and after it has ended.</summary>
    public PlayerScore? GetPlayerScore { get; private set; }

    /// <summary>Who has hurt the player before he last fell, the worst first.</summary>
    public IReadOnlyList<ColosseumAttackerInfo>? getAttackerInfos => m_attackerInfos;

    /// <summary>Seconds since the step began; it runs on between two words of the server.</summary>
    public float PlayTime => m_fPlayTime + (float)(Clock.WallTime - m_fPlaySyncTime);

    /// <summary>From the winners on, also when the line breaks behind them.</summary>
    public override bool HidesGame => m_bHidesGame;

    protected ColosseumKind Match => (ColosseumKind)Kind;

    static guildwar_data? Row => MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0);

    public override void Initialize()
    {
        GetPlayerScore = new();
        On<Message.ColosseumAttackerCollect>(message => CollectAttackers(message.killerInstanceId, message.infos));
        On<Message.ColosseumAttackerClear>(_ => m_attackerInfos?.Clear());
    }

    // Who fights whom stays known: it was told with the way in, and each way in tells it anew.
    public override void Release()
    {
        GetPlayerScore = null;
        m_attackerInfos = null;
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
        base.Release();
    }

    /// <summary>The server has told that it goes on. Great skills rest first.</summary>
    public void EnterToBattle(Event_Zone_Step_e step, int playTime)
    {
        if (IsOver) return;
        NativeManager.Instance.EventLog(NativeFirebase.Key.colosseum_start,
            new NativeFirebase.Params(NativeFirebase.Key.zone_id, DataManager.Instance.Access<Data.World>().ZoneMetaID));
        (m_fCountTime, EndTime) = ((Row?.Time_countdown ?? 0) * 0.001f, (Row?.Time_play ?? 0) * 0.001f);
        InitUI();
        foreach (skill_meta.skill_data skill in Combat.SkillManager.Instance.GetAllSpecialSkill())
            DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, skill.Meta_id, skill.CoolTime);
        MessageSender.Instance.GameChangeSpecialSkill();
        UpdateBattle(step, playTime);
    }

    public void ExitPvpMode() => IsExitPvpMode = true;

    public void UpdateBattle(Event_Zone_Step_e step, int playTime)
    {
        if (IsExitPvpMode) return;
        (m_fPlayTime, m_fPlaySyncTime) = (playTime * 0.001f, Clock.WallTime);
        SetStep(step);
        MessageSender.Instance.ColosseumUpdateStep(step);
    }

    /// <summary>A fall that somebody has caused; those who helped are told of by <see cref="AssistPlayer"/>.</summary>
    public virtual void KillPlayer(sn_colosseum_team_deathmatch_player_kill notice)
    {
        bool blue = IsBlue(notice.Attacker_team_id);
        if (IsOwn(notice.Attacker_unit_instant_id)) GetPlayerScore?.KillCount += 1;
        else if (IsOwn(notice.Target_unit_instant_id)) GetPlayerScore?.DeathCount += 1;
        KillLogData entry = new(notice.Attacker_unit_instant_id, notice.Target_unit_instant_id, notice.Attacker_nickname ?? "",
            notice.Target_nickname ?? "", KILL_LOG_TIME, blue);
        MessageSender.Instance.ColosseumNoticeKillLog(entry);
        MessageSender.Instance.ColosseumNoticeKill(notice.Attacker_nickname ?? "", blue, notice.Chain_kill_count, notice.Attacker_unit_instant_id,
            notice.Target_unit_instant_id);
    }

    public void AssistPlayer(sn_colosseum_team_deathmatch_player_kill notice)
    {
        GetPlayerScore?.AssistCount += 1;
        MessageSender.Instance.ColosseumNoticeAssist(notice.Target_nickname ?? "", IsBlue(notice.Attacker_team_id), notice.Attacker_unit_instant_id,
            notice.Target_unit_instant_id);
    }

    /// <summary>First who has won, in words, then in person, then what it has brought. Once, also when a broken line brings the news again.</summary>
    public void FinishBattle()
    {
        if (IsOver || IsExitPvpMode) return;
        IsOver = true;
        UIManager? ui = UIManager.Instance;
        ui?.Close(eUI_TYPE.Countdown);
        ui?.Close(eUI_TYPE.ColosseumDie);
        ui?.Close(eUI_TYPE.ExitColosseum);
        ui?.Close(eUI_TYPE.OptionMain);
        ui?.UICloseAllMenu();
        SetStep(Event_Zone_Step_e.Ended);
        if (Outcome is { } outcome && Match.Winner != 0)
            ui?.Open<ColosseumWinnerLabelUI, ColosseumWinnerLabelUI.Param>(eUI_TYPE.ColosseumWinnerLabel, new(LocalizeText.Translation(Match.Title), outcome));
        else FinishWinner();
    }

    public void FinishWinnerLabel()
    {
        if (IsExitPvpMode) return;
        m_bHidesGame = true;
        UIManager.Instance?.Open<IWindow, ColosseumWinnerUI.ColosseumWinnerParam>(Match.Winner, Winner);
    }

    public virtual void FinishWinner()
    {
        if (!IsExitPvpMode) UIManager.Instance?.Open<IWindow, ColosseumResultUI.ColosseumResultParam>(eUI_TYPE.ColosseumResult, Result);
    }

    /// <summary>What the label says; none for a match that nobody has won.</summary>
    protected abstract ColosseumResultUI.ResultType? Outcome { get; }

    protected abstract ColosseumWinnerUI.ColosseumWinnerParam Winner { get; }

    protected abstract ColosseumResultUI.ColosseumResultParam Result { get; }

    protected virtual bool IsBlue(long team) => false;

    protected static bool IsOwn(int unit) => PvpUnits.IsPlayer(unit);

    protected static ColosseumResultUI.ResultType? OutcomeOf(long winner, bool dual) => winner == 0
        ? dual ? ColosseumResultUI.ResultType.Lose : null
        : winner == DataManager.Instance.Access<Matching>().ColosseumTeamId ? ColosseumResultUI.ResultType.Win : ColosseumResultUI.ResultType.Lose;

    protected override void OpenBoard(eUI_TYPE board)
    {
        if (board is eUI_TYPE.ColosseumBoardTeam or eUI_TYPE.ColosseumBoardDual or eUI_TYPE.ColosseumBoardFreeForAll)
            UIManager.Instance?.Open<IWindow, ColosseumBoardUI.ColosseumBoardParam>(board, new(Row?.Guild_war_type ?? default));
        else base.OpenBoard(board);
    }

    /// <summary>With each word of the server, since people come into sight late.</summary>
    protected virtual void StepStarted(Event_Zone_Step_e before)
    {
        if (before <= Event_Zone_Step_e.CountDown)
        {
            MessageSender.Instance.CountdownStart(START_TIME, bShake: false);
            PvpManager.Instance?.SetJoinTime();
        }
        PvpManager.Instance?.SetPlayerViewParamTeam();
    }

    protected virtual void StepSuddenDeath(Event_Zone_Step_e before) => PvpManager.Instance?.SetPlayerViewParamTeam();

    void SetStep(Event_Zone_Step_e step)
    {
        Event_Zone_Step_e before = ProcessStep;
        ProcessStep = step;
        if (step == Event_Zone_Step_e.CountDown && before != step)
        {
            CountDown(Math.Max(0, m_fCountTime - m_fPlayTime));
            UIManager.Instance?.Close(Match.Loading);
        }
        else if (step == Event_Zone_Step_e.Started) StepStarted(before);
        else if (step == Event_Zone_Step_e.SuddenDeath) StepSuddenDeath(before);
    }

    void CollectAttackers(int killer, List<assist_info>? infos)
    {
        if (infos is null) return;
        int all = (int)Math.Min(int.MaxValue, infos.Sum(info => (long)info.Damage));
        m_attackerInfos = [.. infos.OrderByDescending(info => info.Damage)
            .Select(info => new ColosseumAttackerInfo(info, info.Unit_instant_id == killer, all))];
    }

    /// <summary>What the player has done in this match.</summary>
    public sealed class PlayerScore
    {
        public Action? OnUpdate { get; set; }

        public int KillCount { get; set => Set(ref field, value); }

        public int DeathCount { get; set => Set(ref field, value); }

        public int AssistCount { get; set => Set(ref field, value); }

        void Set(ref int field, int value)
        {
            field = value;
            OnUpdate?.Invoke();
        }
    }

    /// <summary>Who has felled whom, and for how many seconds it stays on the screen.</summary>
    public sealed record KillLogData(int KillerId, int DeadId, string Killer, string Dead, float ShowTime, bool IsBuleTeamKill)
    {
        public float ShowTime { get; set; } = ShowTime;
    }
}
