using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_define;
using propose_meta;

namespace Ardo.Social;

/// <summary>A button on the game screen that shows the player's partner, how long they have been a couple, and their benefits.</summary>
public sealed class InGameCoupleInfo : Component, IHudPanel
{
    const int DAYS = 83164, TITLE = 901010434, PART = 901010427, TOMORROW = 83168;

    public Button m_btnCouple = null!, m_btnCoupleReward = null!;
    public Node m_objInfo = null!;
    public PersonRow m_person = null!;
    public Label m_lbCoupleDay = null!;
    public RowPool<propose_reward_data> m_trBuffParent = null!;

    readonly MessageSubscriptions m_messages = new();

    couple_info? m_CoupleInfo;

    /// <summary>How long before its due time a reward can already be requested.</summary>
    static readonly TimeSpan s_early = TimeSpan.FromMinutes(1);

    /// <summary>Updates the panel when the next reward can be taken; null if one can be taken now, or if the player isn't part of a couple.</summary>
    Routine? m_coPresent;

    /// <summary>Whether the player has opened the panel. Other windows request the friend list, too, and their answers must not open it.</summary>
    bool m_bOpen;

    static TimeSpan Left(couple_info info) => TimeSpan.FromTicks(info.Next_recv_reward_date - TimeManager.ServerTicks);

    static bool HasPresent(couple_info info) => info.Next_recv_reward_date == 0 || Left(info) <= TimeSpan.Zero;

    public bool Close()
    {
        bool wasOpen = m_objInfo.Active;
        OnClickClose();
        return wasOpen;
    }

    protected override void OnCreated()
    {
        m_btnCouple.Active = m_objInfo.Active = false;
        m_messages.On<Message.CommunityCoupleModify>(message => Set(message.info)).On<Message.CommunityCoupleFriendRefresh>(_ =>
        {
            if (m_bOpen) Show(asks: false);
        });
        if (UnitManager.Instance?.PC?.p_UnitData.CoupleInfo is { } info) Set(info);
        Watch(static () => DataManager.Instance.Access<Data.World>().IsFieldOrTown, _ =>
        {
            if (m_CoupleInfo is { } known) Set(known);
        });
    }

    protected override void OnDestroyed() => m_messages.Release();

    void Set(couple_info info)
    {
        m_CoupleInfo = info;
        UnitManager.Instance?.PC?.p_UnitData.CoupleInfo = info;
        bool isCouple = info.Couple_state > propose_state.askout, waits = HasPresent(info);
        m_btnCouple.Active = isCouple && DataManager.Instance.Access<Data.World>().IsFieldOrTown;
        if (!m_btnCouple.Active) OnClickClose();
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuCoupleReward, 0);
        if (isCouple && waits) BadgeManager.Instance.AddBadgeData(eBadgeType.MenuCoupleReward, info.Couple_db_id);
        m_btnCoupleReward.DisabledReason = waits ? "" : LocalizeText.Translation(TOMORROW);
        m_coPresent?.Stop();
        m_coPresent = isCouple && !waits ? After((float)Left(info).TotalSeconds + 1, () => Set(info), realTime: true) : null;
    }

    void Show(bool asks)
    {
        if (m_CoupleInfo is not { Couple_state: not propose_state.none } info) return;
        Friend.FriendInfo other = DataManager.Instance.Access<Friend>().GetFriendInfo(social_relationship._friend, info.Couple_pc_db_id);
        m_objInfo.Active = other.nCharDbId != 0;
        // The friend list may be outdated, so it is requested again.
        m_bOpen = asks || m_objInfo.Active;
        if (asks) NetworkManager.Instance?.cq_social_list(social_relationship._friend, "");
        if (!m_objInfo.Active) return;
        m_person.Set(Person.Of(other));
        m_lbCoupleDay.Text = LocalizeText.Translation(DAYS,
            info.Couple_state == propose_state.couple ? (int)TimeSpan.FromTicks(TimeManager.ServerTicks - info.State_change_date).TotalDays : 0);
        m_trBuffParent.Fill(MetaTable.Instance.Get<propose_data>(info.Propose_meta_id)?.Reward_list ?? []);
        m_btnCoupleReward.DisabledReason = Left(info) < s_early ? "" : LocalizeText.Translation(TOMORROW);
    }

    [Bound]
    void OnOpen() => Show(asks: true);

    [Bound]
    void OnClickReward()
    {
        m_btnCoupleReward.DisabledReason = LocalizeText.Translation(TOMORROW);
        NetworkManager.Instance?.cq_couple_reward();
    }

    [Bound]
    void OnClickFireWall()
    {
        string name = m_person.Data.Name;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(TITLE), LocalizeText.Translation(PART),
            () => NetworkManager.Instance?.cq_couple_farewell(name), ePopUpType: MsgBoxUI.ePOPUP_TYPE.CoupleBreak));
    }

    [Bound]
    void OnClickClose() => m_bOpen = m_objInfo.Active = false;
}
