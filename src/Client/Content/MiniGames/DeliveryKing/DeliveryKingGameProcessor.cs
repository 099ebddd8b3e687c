using Ardo.World;
using ardo_msg_minigame;
using minigame_meta;

namespace Ardo.Content;

/// <summary>Runs the mini game "delivery king", in which all players deliver cakes together.</summary>
public sealed class DeliveryKingGameProcessor : MiniGameProcessor
{
    /// <summary>The players' scores; the player himself comes first.</summary>
    List<DeliveryKingUserData> m_userList = [];

    public int m_nPlayTime { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        On<Message.LoadCompleteOtherPC>(_ => Look());
    }

    public override void InitUI()
    {
        base.InitUI();
        // Players recognise the gimmicks for cakes and deliveries by their icons.
        MiniGameManager.Instance.IsActiveGimmickIcon = true;
    }

    public override void Release()
    {
        base.Release();
        m_userList = [];
    }

    /// <summary>The first skill is that of the player's pet, in the board's slot. The attack button keeps its function, too.</summary>
    public override bool OnKey(Command command)
    {
        if (command == Command.FirstSkill) DeliveryKingGameBoardUI.Current?.m_skillSlot.OnPressButton(true);
        return command != Command.Attack && base.OnKey(command);
    }

    /// <summary>Updates the list of players. Players who were in the list before keep their scores.</summary>
    public override void SetMemberInfos(sn_minigame_member_infos infos)
    {
        List<DeliveryKingUserData> before = m_userList;
        int own = UnitManager.Instance?.PC?.p_UnitData.InstantID ?? 0;
        m_userList = [.. (infos.Member_infos ?? []).Select(member => member.Unit_id).Where(id => id != own).Prepend(own)
            .Select(id => before.Find(user => user.nInstanceId == id) ?? new(id))];
        Look();
    }

    public override void SetMemberRankInfo(sn_minigame_rank_infos infos)
    {
        int total = 0;
        foreach (minigame_player_rank_info info in infos.Rank_infos ?? [])
        {
            if (m_userList.Find(user => user.nInstanceId == info.Unit_id) is not { } user) continue;
            (user.nScore, user.nRank) = (info.Point, info.Rank);
            total += info.Point;
        }
        if (infos.Rank_infos?.Find(info => UnitManager.Instance?.IsPc(info.Unit_id) == true) is { } own)
            MessageSender.Instance.DeliveryKingUpdateData(total, own.Point);
    }

    public override void Started(sn_minigame_state state)
    {
        m_nPlayTime = state.Play_time_ms;
        base.Started(state);
    }

    /// <summary>Stores the play time, so that the board's timer starts at the correct value.</summary>
    public override void UpdateStartedData(sn_minigame_state state)
    {
        m_nPlayTime = state.Play_time_ms;
        base.UpdateStartedData(state);
    }

    public override void SetMinigameComplete(sn_minigame_complete complete)
    {
        base.SetMinigameComplete(complete);
        SetMemberRankInfo(new() { Rank_infos = complete.Rank_infos });
        ShowResult(new DeliveryKingGameResultUI.DeliveryKingameResultParam(m_userList));
    }

    void Look() => m_userList.ForEach(user => user.Look());
}
