using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_msg_pvp;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>Base of the processors that run a colosseum match, from its start to the result. Subclasses add the rules of each type of match.</summary>
public abstract class PvpProcessor : RunProcessor
{
    const float START_TIME = 2, KILL_LOG_TIME = 3;

    List<ColosseumAttackerInfo>? m_attackerInfos;
    float m_fPlayTime, m_fCountTime;
    double m_fPlaySyncTime;
    bool m_bHidesGame, m_bIsResumed;

    public Event_Zone_Step_e ProcessStep { get; private set; }

    /// <summary>Whether the end of the match has been handled.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Whether the player has left the match. Further messages about it are ignored.</summary>
    public bool IsExitPvpMode { get; private set; }

    /// <summary>Duration of the match in seconds.</summary>
    public float EndTime { get; private set; }

    /// <summary>The player's kills, deaths and assists; null before the match and after it.</summary>
    public PlayerScore? GetPlayerScore { get; private set; }

    /// <summary>The channel of the match's zone, which is different for each match.</summary>
    public long Channel { get; } = DataManager.Instance.Access<Data.World>().ZoneChannelID;

    /// <summary>The players who took part in killing this player the last time, with the highest damage first.</summary>
    public IReadOnlyList<ColosseumAttackerInfo>? getAttackerInfos => m_attackerInfos;

    /// <summary>Seconds since the present step began, estimated between the server's messages.</summary>
    public float PlayTime => m_fPlayTime + (float)(Clock.WallTime - m_fPlaySyncTime);

    /// <summary>True from the moment when the winners are shown, also after a disconnect.</summary>
    public override bool HidesGame => m_bHidesGame;

    protected ColosseumKind Match => (ColosseumKind)Kind;

    static guildwar_data? Row => MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0);

    public override void Initialize()
    {
        GetPlayerScore = new();
        On<Message.ColosseumAttackerCollect>(message => CollectAttackers(message.killerInstanceId, message.infos));
        On<Message.ColosseumAttackerClear>(_ => m_attackerInfos?.Clear());
    }

    // Keeps the member lists of both teams: they arrive before the match is created, and each match brings new lists.
    public override void Release()
    {
        GetPlayerScore = null;
        m_attackerInfos = null;
        DataManager.Instance.Known<Matching>()?.ClearDungeonMember();
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
        base.Release();
    }

    /// <summary>Continues the match after a reconnect: the player's score goes on, and the special skills keep the cool-down that they had.</summary>
    public void Resume(PlayerScore score) => (GetPlayerScore, m_bIsResumed) = (score, true);

    /// <summary>Starts the match, or continues it after a reconnect. Special skills begin the match with their cool-down.</summary>
    public void EnterToBattle(Event_Zone_Step_e step, int playTime)
    {
        if (IsOver) return;
        NativeManager.Instance.EventLog(NativeFirebase.Key.colosseum_start,
            new NativeFirebase.Params(NativeFirebase.Key.zone_id, DataManager.Instance.Access<Data.World>().ZoneMetaID));
        (m_fCountTime, EndTime) = ((Row?.Time_countdown ?? 0) * 0.001f, (Row?.Time_play ?? 0) * 0.001f);
        InitUI();
        foreach (skill_meta.skill_data skill in m_bIsResumed ? [] : Combat.SkillManager.Instance.GetAllSpecialSkill())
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

    /// <summary>Handles a kill. Assists are handled by <see cref="AssistPlayer"/>.</summary>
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

    /// <summary>Shows the outcome, then the winners, then the result. Runs only once, because after a reconnect the server sends the end again.</summary>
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
        // Stores the appearance of all players once more. After a reconnect, some may have become visible only after the server's last message.
        PvpManager.Instance?.SetPlayerViewParamTeam();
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

    /// <summary>The outcome to show; null for a match without a winner.</summary>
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

    /// <summary>
    /// Shows the start signal at the first call, and stores the appearance of all visible players. Called with each message of the server during the match,
    /// because some players become visible only later.
    /// </summary>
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

    /// <summary>An entry of the kill log, with the seconds for which it is shown.</summary>
    public sealed record KillLogData(int KillerId, int DeadId, string Killer, string Dead, float ShowTime, bool IsBuleTeamKill)
    {
        public float ShowTime { get; set; } = ShowTime;
    }
}
