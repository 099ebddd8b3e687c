using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using Ardo.Wire;
using ardo_msg_minigame;
using minigame_meta;
using reward_meta;

namespace Ardo.Content;

/// <summary>Runs the mini game "crazy duck", in which the players are ducks and collect food.</summary>
public sealed class CrazyDuckGameProcessor : MiniGameProcessor
{
    const float LAST_MINUTE = 60;
    const int LAST_MINUTE_TEXT = 21957;

    List<CrazyDuckUserData> m_listUserData = [];
    int m_nCurrentRemainGimmick;
    bool m_bStartGame;

    /// <summary>Whether the last minute has begun. From then on the most valuable food is marked with icons.</summary>
    public bool IsNoticeGimmickIcon { get; private set; }

    /// <summary>Play time in milliseconds, as last reported by the server.</summary>
    public int PlayedTime { get; private set; }

    static minigame_data? Row => DataManager.Instance.Access<MiniGame>().MiniGameMeta;

    static CrazyDuckGameBoardUI? Board => UIManager.Instance?.Get<CrazyDuckGameBoardUI>(eUI_TYPE.CrazyDuckGameBoard);

    public override void Initialize()
    {
        base.Initialize();
        MiniGameManager.Instance.IsActiveGimmickIcon = false;
        On<Message.NotifyTransformMetaId>(OnChangeTransform);
        // The names of other players are known only when their units have loaded.
        On<Message.LoadCompleteOtherPC>(_ => TellUsers());
    }

    public override void Release()
    {
        m_listUserData = [];
        base.Release();
    }

    public override bool OnKey(Command command)
    {
        if (command is Command.Attack or Command.FirstSkill) Board?.m_SkillSlot.OnPressButton(true);
        return base.OnKey(command);
    }

    /// <summary>Announces the last minute, once.</summary>
    public override void UpdatePlayTime()
    {
        if (PlayTimeSecond > LAST_MINUTE || !m_bStartGame || IsNoticeGimmickIcon) return;
        IsNoticeGimmickIcon = MiniGameManager.Instance.IsActiveGimmickIcon = true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LAST_MINUTE_TEXT));
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Updates the list of players. Players who were in the list before keep their scores.</summary>
    public override void SetMemberInfos(sn_minigame_member_infos infos)
    {
        m_listUserData = [.. (infos.Member_infos ?? []).Select((member, i) => Dressed(GetUserData(member.Unit_id) ?? new(member.Unit_id) { Rank = i + 1 }))
            .OrderBy(user => user.Rank)];
        TellUsers();
    }

    public override void SetMemberRankInfo(sn_minigame_rank_infos infos)
    {
        SetMemberRankInfo(infos.Rank_infos);
        TellUsers();
    }

    public override void SetMinigameComplete(sn_minigame_complete complete)
    {
        base.SetMinigameComplete(complete);
        SetMemberRankInfo(complete.Rank_infos);
        ShowResult(new CrazyDuckGameResultUI.Param(m_listUserData));
    }

    public override void Started(sn_minigame_state state)
    {
        m_bStartGame = true;
        Take(state);
        base.Started(state);
    }

    public override void UpdateStartedData(sn_minigame_state state)
    {
        Take(state);
        base.UpdateStartedData(state);
    }

    public override void Ended(sn_minigame_state state)
    {
        m_bStartGame = MiniGameManager.Instance.IsActiveGimmickIcon = false;
        base.Ended(state);
    }

    static string GetIconPath(int nUnitMetaId) => Row?.Transformations?.Find(row => row.Transformation_unit_meta_id == nUnitMetaId)?.PlayerIcon ?? "";

    static int GetRewardPoint(int nRank)
    {
        int reward = Row?.Rewards?.Find(row => row.Min_value <= nRank && nRank <= row.Max_value)?.Reward_meta_id ?? 0;
        return MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list is [var first, ..] ? first.Value : 0;
    }

    /// <summary>Sets the icon of a player who is transformed already when he is added.</summary>
    static CrazyDuckUserData Dressed(CrazyDuckUserData user)
    {
        if (UnitManager.Instance?.GetUnit(user.InstanceID)?.p_UnitData is { IsTransform: true } data) Dress(user, data[SyncVar.UNIT_META_ID_DISPLAY]);
        return user;
    }

    static void Dress(CrazyDuckUserData user, int nUnitMetaId) => (user.UnitMetaId, user.IconPath) = (nUnitMetaId, GetIconPath(nUnitMetaId));

    CrazyDuckUserData? GetUserData(int nInstanceId) => m_listUserData.Find(user => user.InstanceID == nInstanceId);

    void OnChangeTransform(Message.NotifyTransformMetaId message)
    {
        if (message.UnitMetaId == 0) return;
        if (GetUserData(message.InstanceId) is { } user) Dress(user, message.UnitMetaId);
        TellUsers();
    }

    void Take(sn_minigame_state state)
    {
        PlayedTime = state.Play_time_ms;
        if (!state.__isset.curr_gimmick_count || state.Curr_gimmick_count == m_nCurrentRemainGimmick) return;
        m_nCurrentRemainGimmick = state.Curr_gimmick_count;
        TellUsers();
    }

    /// <summary>Updates scores and ranks. Players who are missing in the server's list have left.</summary>
    void SetMemberRankInfo(List<minigame_player_rank_info>? infos)
    {
        List<CrazyDuckUserData> users = [];
        foreach (minigame_player_rank_info info in infos ?? [])
        {
            if (GetUserData(info.Unit_id) is not { } user) continue;
            if (user.IsMine) ShowChange(info.Point - user.Score);
            (user.Rank, user.Score, user.RewardPoint) = (info.Rank, info.Point, GetRewardPoint(info.Rank));
            users.Add(user);
        }
        m_listUserData = [.. users.OrderBy(user => user.Rank)];
    }

    /// <summary>Shows the change of the player's score as a number above him.</summary>
    static void ShowChange(int nChange)
    {
        if (nChange == 0 || UnitManager.Instance?.PC is not { } pc) return;
        MessageSender.Instance.GameDamageFont(
            pc.UnitHeadPosition, isAttack: nChange > 0, nChange,
            nChange > 0 ? UnitDamageFontItem.eHitResult.HideSeekAttack : UnitDamageFontItem.eHitResult.HideSeekHit);
    }

    void TellUsers() => MessageSender.Instance.CrazyDuckUpdateData(m_nCurrentRemainGimmick, m_listUserData);
}
