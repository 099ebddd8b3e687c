using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_define;
using unit_meta;

namespace Ardo.Progression;

/// <summary>Details of the selected deployment slot: the deployed friend with the stats for each level, or the condition that unlocks the slot.</summary>
public sealed class SpecializationDeployInfoUI : Component
{
    const int LEVEL = 51797, OPENS_AT = 900982550;

    /// <summary>The views for an occupied, an empty, an unlockable and a locked slot, of which one is shown.</summary>
    public List<Node> m_objSlots = [];

    public LevelBrowser m_levels = null!;
    public RowPool<StatLine> m_stats = null!;
    public Label m_lblOpenCond = null!, m_lblMyLev = null!, m_lblFriendLv = null!, m_lblFriendNickname = null!, m_lblGuildname = null!;
    public Sprite m_sprFriendFace = null!, m_sprFriendGuildEmblem = null!;
    public ChangeMark m_friendChange = null!;
    public Button m_btnChkLev = null!;

    SpecializationEquipInfo? m_slotInfo;
    deploy_simpleinfo? m_friend;
    (int Place, int Level) m_shown;

    public void Initialize()
    {
        m_levels.Changed.Add(nLevel => m_stats.Fill(m_slotInfo is { } slot ? DeploymentStats.Of(slot.GetAddAbilityMeta, nLevel) : []));
        m_btnChkLev.Clicked.Add(() => UIManager.Instance?.Open<SpecializationLevelPopup, UIEmptyParam>(eUI_TYPE.SpecializationLevPopup, default));
    }

    /// <summary>Lets the next <see cref="SetData"/> show the slot's own level again, if the player was looking at another one.</summary>
    public void ForgetLevel() => m_shown = default;

    public void SetData(SpecializationEquipInfo slotData)
    {
        m_slotInfo = slotData;
        m_lblMyLev.Text = $"{Math.Max(0, SpecializationManager.Instance?.level ?? 0)}";
        // The page is also updated whenever the inventory changes. The level that the player is looking at must be kept then.
        if (m_shown != (slotData.slotNo, slotData.level)) m_levels.Set(slotData.level, slotData.maxLevel);
        m_shown = (slotData.slotNo, slotData.level);
        SetSlot(slotData);
    }

    /// <summary>Shows a friend's data, unless another slot has been selected since the request.</summary>
    public void OnReceive_SimpleInfo(deploy_simpleinfo simpleInfo)
    {
        if (m_slotInfo is not { isEquipped: true } slot || slot.deployInfo!.Pc_db_id != simpleInfo.Pc_db_id) return;
        m_friend = simpleInfo;
        SetSlot(slot);
    }

    void SetSlot(SpecializationEquipInfo slot)
    {
        bool known = slot.isEquipped && m_friend?.Pc_db_id == slot.deployInfo!.Pc_db_id;
        int shown = slot.isEmpty ? 1 : slot.isLock ? slot.isReached ? 2 : 3 : known ? 0 : -1;
        for (int i = 0; i < m_objSlots.Count; i++) m_objSlots[i].Active = i == shown;
        m_friendChange.Node.Active = slot.isEquipped;
        m_friendChange.Set(slot.levelVariation);
        m_lblOpenCond.Text = LocalizeText.Translation(OPENS_AT, slot.specialDeployMeta?.Slot_open_level ?? 0);
        if (known) SetFriend(slot, m_friend!);
        else if (slot is { isEquipped: true, isDeleted: false }) NetworkManager.Instance?.cq_specialization_deploy_simpleinfo(slot.slotNo);
    }

    void SetFriend(SpecializationEquipInfo slot, deploy_simpleinfo friend)
    {
        m_sprFriendFace.SpriteName = CharacterThumbnails.OfUnit(MetaTable.Instance.Get<unit_data>(slot.deployInfo!.Unit_meta_id));
        m_lblFriendLv.Text = LocalizeText.Translation(LEVEL, friend.Level);
        m_lblFriendNickname.Text = Label.Escape(friend.Name ?? "");
        m_lblGuildname.Text = Label.Escape(friend.Guild_name ?? "");
        m_sprFriendGuildEmblem.Active = friend.Guild_name is { Length: > 0 };
        GuildMarks.SetGuildMark(m_sprFriendGuildEmblem, friend.Guild_emblem);
    }
}
