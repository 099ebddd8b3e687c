using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_minigame;
using minigame_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>Runs a race on vehicles: positions, ranks, triggers on the track, items and the result.</summary>
public sealed partial class RacingGameProcessor : MiniGameProcessor
{
    const int FIRST_IS_IN = 23509;
    const float BANNER = 1.3f, LOOK_AGAIN = 0.3f, AHEAD = 9;

    readonly List<RacingUserData> m_listUserData = [];
    readonly RaceTrack m_track = new(ConfigManager.Instance.config.minigame.racing.track);

    bool m_bStartGame, m_bFinish;

    /// <summary>Wall time at which the server last sent the play time.</summary>
    double m_fToldAt;

    public IReadOnlyList<RacingUserData> GetUserDataList => m_listUserData;

    public float TotalDistance => (float)m_track.Length;

    public float BoostRate => m_pBoostGauge.BoostRate;

    /// <summary>Play time in milliseconds, as last reported by the server.</summary>
    public int m_nPlayTime { get; private set; }

    /// <summary>The player's own data; null before the server has sent the list of racers.</summary>
    public RacingUserData? m_pMyUserData => m_listUserData.Find(user => UnitManager.Instance?.IsPc(user.GetInstancID) == true);

    /// <summary>A point on the track ahead of the player; null while he isn't racing.</summary>
    public Vector3? WayAhead
    {
        get
        {
            if (!m_bStartGame || m_pMyUserData is not { } own) return null;
            (double x, double y, double z) = m_track.At(Math.Min(own.Way + AHEAD, m_track.Length));
            return new((float)x, (float)y, (float)z);
        }
    }

    static minigame_data? Row => DataManager.Instance.Access<MiniGame>().MiniGameMeta;

    static ConfigManager.Racing Config => ConfigManager.Instance.config.minigame.racing;

    public override void Initialize()
    {
        base.Initialize();
        InitTrigger();
        On<Message.RacingUnbeatable>(message => Find(message.InstanceID)?.PlayShieldDown());
    }

    public override void Release()
    {
        m_bStartGame = false;
        ReleaseTriggers();
        m_pBoostGauge.Release();
        base.Release();
    }

    /// <summary>Uses the boost or the item. All other buttons are blocked, except the button that turns the camera behind the character.</summary>
    public override bool OnKey(Command command)
    {
        if (command == Command.Attack) UseBooster();
        if (command == Command.SwitchWeapons) UseItem();
        return base.OnKey(command);
    }

    public override void SetMemberInfos(sn_minigame_member_infos infos)
    {
        List<int> there = [.. (infos.Member_infos ?? []).Select(info => info.Unit_id)];
        m_listUserData.RemoveAll(user => !there.Contains(user.GetInstancID));
        foreach (int id in there) GetUserData(id);
        MessageSender.Instance.RacingMemberUpdate(m_listUserData);
    }

    /// <summary>
    /// Updates the positions of all racers. For a racer whose unit is visible, the unit's position is used: it is more up to date than the server's.
    /// </summary>
    public void SetMemberInfoPosition(List<minigame_member_info>? infos)
    {
        if (m_bFinish || infos is null) return;
        m_listUserData.RemoveAll(user => user.GetUnit is null && !infos.Exists(info => info.Unit_id == user.GetInstancID));
        TimeSpan ridden = TimeSpan.FromMilliseconds(m_nPlayTime) + TimeSpan.FromSeconds(Clock.WallTime - m_fToldAt);
        foreach (RacingUserData user in m_listUserData)
        {
            if (user.GetUnit?.p_Transform.Position is { } seen) user.Follow(m_track, ridden, seen.X, seen.Y, seen.Z);
            else if (infos.Find(info => info.Unit_id == user.GetInstancID)?.Pos is { } told) user.Follow(m_track, ridden, told.X, told.Y, told.Z);
        }
        UpdateAllUserRemainDistance();
    }

    /// <summary>Stores the times of racers who have reached the goal, which fixes their ranks.</summary>
    public override void SetMemberRankInfo(sn_minigame_rank_infos infos)
    {
        foreach (minigame_player_rank_info info in infos.Rank_infos ?? []) Find(info.Unit_id)?.PlayTime = info.Point;
        UpdateAllUserRemainDistance();
    }

    public override void Started(sn_minigame_state state)
    {
        // A player who reconnects after reaching the goal doesn't start again.
        (m_bStartGame, m_nPlayTime, m_fToldAt) = (!m_bFinish, state.Play_time_ms, Clock.WallTime);
        base.Started(state);
    }

    public override void UpdateStartedData(sn_minigame_state state)
    {
        (m_nPlayTime, m_fToldAt) = (state.Play_time_ms, Clock.WallTime);
        base.UpdateStartedData(state);
    }

    public override void Ended(sn_minigame_state state)
    {
        m_bStartGame = false;
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
        base.Ended(state);
    }

    public override void SetMinigameComplete(sn_minigame_complete complete)
    {
        base.SetMinigameComplete(complete);
        SetRanks(complete.Rank_infos ?? []);
        m_bFinish |= m_pMyUserData is { PlayTime: > 0 };
        StartRoutine(coResult(complete.Success));
    }

    /// <summary>Starts the final countdown, after the first racer has reached the goal.</summary>
    public void LastCall(int milliseconds)
    {
        if (m_listUserData.Find(user => user.PlayTime > 0) is { } first && first != m_pMyUserData)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FIRST_IS_IN, Label.Escape(first.UnitName)));
        UIManager.Instance?.Open<CountdownUI, CountdownUI.CountdownParam>(eUI_TYPE.Countdown,
            new(CountdownUI.eContents.Etc, SelfClose: true, UseBlock: false, endCallback: null));
        MessageSender.Instance.CountdownCount(milliseconds * 0.001f, withStart: false);
    }

    protected override void Update()
    {
        // Also updated after the goal, so that active effects still end.
        foreach (RacingUserData user in m_listUserData) user.Update();
        if (!m_bStartGame) return;
        UpdateTrigger();
        m_pBoostGauge.Update(Clock.Delta);
    }

    void UpdateAllUserRemainDistance()
    {
        // Racers who have reached the goal may move anywhere, so their remaining distance is always 0.
        foreach (RacingUserData user in m_listUserData) user.RemainDistance = user.PlayTime > 0 ? 0 : (float)Math.Max(0, m_track.Length - user.Way);
        // Racers at the same distance are sorted by id, so that all clients show the same order.
        m_listUserData.Sort((left, right) => OrderOf(left).CompareTo(OrderOf(right)));
        for (int i = 0; i < m_listUserData.Count; i++) m_listUserData[i].Rank = i + 1;
        MessageSender.Instance.RacingDistanceUpdate(m_listUserData);
    }

    static (int Time, float Way, int Id) OrderOf(RacingUserData user) =>
        (user.PlayTime > 0 ? user.PlayTime : int.MaxValue, user.RemainDistance, user.GetInstancID);

    RacingUserData? Find(int instanceId) => m_listUserData.Find(user => user.GetInstancID == instanceId);

    /// <summary>Returns a racer's data, which is created if necessary; null for id 0.</summary>
    RacingUserData? GetUserData(int instanceId)
    {
        if (instanceId == 0) return null;
        if (Find(instanceId) is { } known) return known;
        RacingUserData user = new(instanceId);
        m_listUserData.Add(user);
        return user;
    }

    void SetRanks(List<minigame_player_rank_info> infos)
    {
        List<RacingUserData> ranked = [];
        foreach (minigame_player_rank_info info in infos)
        {
            if (GetUserData(info.Unit_id) is not { } user) continue;
            (user.Rank, user.PlayTime) = (info.Rank == 0 ? RacingUserData.NO_RANK : info.Rank, info.Point);
            user.RewardPoint = GetRewardPoint(user.Rank);
            ranked.Add(user);
        }
        m_listUserData.Clear();
        m_listUserData.AddRange(ranked.OrderBy(user => user.Rank));
    }

    static int GetRewardPoint(int rank)
    {
        int reward = Row?.Rewards?.Find(entry => entry.Min_value <= rank && rank <= entry.Max_value)?.Reward_meta_id ?? 0;
        return MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list?.FirstOrDefault()?.Value ?? 0;
    }

    /// <summary>Shows the result. A player who hasn't reached the goal gets a message first.</summary>
    IEnumerator coResult(bool success)
    {
        yield return null;
        if (!m_bFinish) UIManager.Instance?.Open<RacingGameFontResultUI, RacingGameFontResultUI.Param>(eUI_TYPE.RacingGameFontResult, new(IsFinish: false));
        yield return Wait.Seconds(BANNER);
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.RacingGameFontResult) == true) yield return Wait.Seconds(LOOK_AGAIN);
        ShowResult(new RacingGameResultUI.Param(success && m_bFinish, [.. m_listUserData]));
    }
}
