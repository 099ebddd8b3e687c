using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_minigame;
using minigame_meta;
using unit_meta;

namespace Ardo.Content;

/// <summary>Runs the mini game hide-and-seek: seekers and hiders, transformations and marked positions.</summary>
public sealed partial class HideAndSeekGameProcessor : MiniGameProcessor
{
    const float ALARM = 3;
    const int MADE_TAGGER = 0, NOT_FOR_SEEKERS = 901009683;

    /// <summary>Seconds to wait for the server's answer before the character asks again to leave its disguise.</summary>
    const float ANSWER = 1;

    readonly HashSet<int> m_taggerList = [];

    List<HideAndSeekUserData> m_userList = [];
    bool m_bWin, m_bEnd;
    double m_fAsked;

    /// <summary>Play time in milliseconds, as last reported by the server.</summary>
    public int PlayedTime { get; private set; }

    public bool IsTagger { get; private set; }

    /// <summary>Whether the player is using a gimmick while he isn't transformed.</summary>
    public bool IsInteracting { get; set; }

    /// <summary>The unit that the player can transform into; for a seeker, his present unit.</summary>
    public int MyTransformMetaId { get; private set; }

    /// <summary>Gimmicks that hiders can use, by instance id.</summary>
    public Dictionary<int, UnitController> GimmickDictionary { get; } = [];

    public override bool CanUseObjects => !IsTagger;

    /// <summary>A hider leaves his disguise first. Seekers can't use objects.</summary>
    public override bool? PrepareUse(PCController pc)
    {
        if (!pc.p_UnitData.IsTransform) return true;
        if (IsTagger)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_FOR_SEEKERS));
            return null;
        }
        if (Clock.RealTime < m_fAsked) return false;
        m_fAsked = Clock.RealTime + ANSWER;
        NetworkManager.Instance?.cq_minigame_hidenseek_hide(pc.p_UnitData.InstantID, 0);
        return false;
    }

    public override IReadOnlyCollection<int> MarkedObjects => GimmickDictionary.Keys;

    static minigame_data? Row => DataManager.Instance.Access<MiniGame>().MiniGameMeta;

    public override void Initialize()
    {
        base.Initialize();
        MiniGameManager.Instance.IsActiveGimmickIcon = true;
        On<Message.NotifyTransformMetaId>(message => SetTransform(message.InstanceId, message.UnitMetaId));
        // The names and looks of other players are known only when their units have loaded.
        On<Message.LoadCompleteOtherPC>(message =>
        {
            Look(message.nInstanceID);
            TellUsers();
        });
    }

    public override void Release()
    {
        (m_userList, IsInteracting) = ([], false);
        m_taggerList.Clear();
        GimmickDictionary.Clear();
        base.Release();
    }

    /// <summary>Passes buttons to the skill slots, except while a seeker has to wait until the hiders have hidden.</summary>
    public override bool OnKey(Command command)
    {
        if (Board is { m_objCollider.Active: false } board) board.m_skillSet.OnKey(command);
        return base.OnKey(command);
    }

    public HideAndSeekUserData? GetUser(int nInstanceId) => m_userList.Find(user => user.InstanceId == nInstanceId);

    public static bool IsTaggerMetaId(int nTransformMetaId) =>
        Row?.Transformations?.Exists(row => row.Transformation_type == MiniTransformationType_e.tagger && row.Transformation_unit_meta_id == nTransformMetaId)
        == true;

    /// <summary>Updates the list of players. Players who were in the list before keep their scores.</summary>
    public override void SetMemberInfos(sn_minigame_member_infos infos)
    {
        if (m_bEnd) return;
        m_userList =
            [
                .. (infos.Member_infos ?? []).Select(member =>
                    GetUser(member.Unit_id) ?? new(member.Unit_id) { IsTagger = m_taggerList.Contains(member.Unit_id) })];
        Sort();
        foreach (HideAndSeekUserData user in m_userList.ToArray()) Look(user.InstanceId);
        TellUsers();
    }

    public void UpdateScore(sn_minigame_hidenseek_score notice)
    {
        TakePoints(notice.Rank_infos);
        if (notice.Point_type == MADE_TAGGER && GetUser(notice.Tagger_instant_id) is { } found)
        {
            found.IsTagger = true;
            m_taggerList.Add(found.InstanceId);
        }
        Sort();
        TellUsers();
        MessageSender.Instance.HideAndSeekUpdateScore(notice.Tagger_score, notice.Runner_score, notice.Tagger_instant_id);
    }

    /// <summary>Sets the unit that the player can transform into as a hider.</summary>
    public void SetRunner(int nTransformMetaId)
    {
        MyTransformMetaId = nTransformMetaId;
        MessageSender.Instance.HideAndSeekUpdateSkill();
    }

    /// <summary>Called after a player has transformed: updates whether he is a seeker, which depends on his new unit.</summary>
    public void SetTransform(int nInstantId, int nTransformMetaId)
    {
        bool tagger = IsTaggerMetaId(nTransformMetaId);
        GetUser(nInstantId)?.IsTagger = tagger;
        if (tagger) m_taggerList.Add(nInstantId);
        if (UnitManager.Instance?.IsPc(nInstantId) == true)
        {
            IsTagger = tagger;
            if (tagger) BecomeTagger(nTransformMetaId);
        }
        TellUsers();
    }

    /// <summary>Marks a hider's position for a few seconds, if the player is a seeker.</summary>
    public void UpdateUnitPosition(int nInstanceId)
    {
        if (UnitManager.Instance?.PC is not { } pc || GetUser(pc.p_UnitData.InstantID) is not { IsTagger: true }) return;
        MessageSender.Instance.HideAndSeekScan(nInstanceId, UnitController.eControllerType.PLAYER, bShow: true);
        After(ALARM, () => MessageSender.Instance.HideAndSeekScan(nInstanceId, UnitController.eControllerType.PLAYER, bShow: false));
    }

    public override void Offer(UnitController thing) => AddGimmick(thing);

    public void AddGimmick(UnitController gimmick)
    {
        if (!IsTagger && gimmick.p_UnitData.UnitMetaData.Interactive_icon == interactive_icon_type.active
            && GimmickDictionary.TryAdd(gimmick.p_UnitData.InstantID, gimmick))
            MessageSender.Instance.HideAndSeekScan(gimmick.p_UnitData.InstantID, UnitController.eControllerType.GIMMICK, bShow: true);
    }

    public void RemoveGimmick(int nUnitInstantId)
    {
        if (GimmickDictionary.Remove(nUnitInstantId))
            MessageSender.Instance.HideAndSeekScan(nUnitInstantId, UnitController.eControllerType.GIMMICK, bShow: false);
    }

    public override void Started(sn_minigame_state state)
    {
        PlayedTime = state.Play_time_ms;
        base.Started(state);
    }

    public override void UpdateStartedData(sn_minigame_state state)
    {
        PlayedTime = state.Play_time_ms;
        base.UpdateStartedData(state);
    }

    public override void Ended(sn_minigame_state state)
    {
        m_bEnd = true;
        base.Ended(state);
    }

    public override void SetMinigameComplete(sn_minigame_complete complete)
    {
        base.SetMinigameComplete(complete);
        TakePoints(complete.Rank_infos);
        if (complete.Rank_infos?.Find(info => UnitManager.Instance?.IsPc(info.Unit_id) == true) is { } own) m_bWin = own.Rank == 1;
        Sort();
        ShowResult(new HideAndSeekResultUI.HideAndSeekGameResultParam(m_userList, m_bWin, IsTagger));
    }

    /// <summary>Updates a player who is a seeker already when he appears, because no message about his transformation follows.</summary>
    void Look(int nInstanceId)
    {
        if (UnitManager.Instance?.GetUnit(nInstanceId)?.p_UnitData is not { IsTransform: true } data
            || !IsTaggerMetaId(data[SyncVar.UNIT_META_ID_DISPLAY])) return;
        if (GetUser(nInstanceId) is not { IsTagger: true } || (!IsTagger && UnitManager.Instance.IsPc(nInstanceId)))
            SetTransform(nInstanceId, data[SyncVar.UNIT_META_ID_DISPLAY]);
    }

    static HideAndSeekGameBoardUI? Board => UIManager.Instance?.Get<HideAndSeekGameBoardUI>(eUI_TYPE.HideAndSeekGameBoard);

    void BecomeTagger(int nTransformMetaId)
    {
        MiniGameManager.Instance.IsActiveGimmickIcon = false;
        foreach (int id in GimmickDictionary.Keys.ToArray()) RemoveGimmick(id);
        if (Row?.Hideandseek_fogs is [var fog, ..])
            EnvironmentManager.Instance?.ChangeFogHidAndSeek(
                new(fog.Fog_color_r, fog.Fog_color_g, fog.Fog_color_b, fog.Fog_color_a, fog.Fog_near, fog.Fog_far));
        MyTransformMetaId = nTransformMetaId;
        MessageSender.Instance.HideAndSeekUpdateSkill();
        MessageSender.Instance.HideAndSeekScan(0, UnitController.eControllerType.GIMMICK, bShow: false);
    }

    void TakePoints(List<minigame_player_rank_info>? infos)
    {
        foreach (minigame_player_rank_info info in infos ?? []) GetUser(info.Unit_id)?.Point = info.Point;
    }

    void Sort() => m_userList = [.. m_userList.OrderByDescending(user => user.Point)];

    void TellUsers() => MessageSender.Instance.HideAndSeekUpdateData(m_userList);
}
