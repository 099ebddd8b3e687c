using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using item_meta;

namespace Ardo.Guilds.Storage;

/// <summary>All about a thing of the store room. The master chooses who gets it, and how many each.</summary>
public sealed class GuildStorage_ItemDetail : Component
{
    const int NOBODY = 57222, TODAY = 52000237, ENOUGH = 57071, GIVE = 52000238;

    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbType = null!, m_lbDesc = null!;

    /// <summary>What only a master sees.</summary>
    public Node m_objSelect = null!;

    public RowPool<GuildStorage_MemberItem.Member> m_gridReward = null!;
    public SetCountUI m_count = null!;
    public Label m_lbRemainRewardCount = null!, m_lbExcute = null!;
    public Button m_btnExcuteReward = null!;

    readonly List<long> m_chosen = [];
    ItemInfo? m_itemInfo;
    bool m_isAlliance;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>Guilds hand out so many things a day; alliances as many as they like.</summary>
    int Quota => m_isAlliance ? int.MaxValue
        : Guilds.GuildInfo is { } guild ? Math.Max(0, (GuildManager.GetMetaLevelInfo(guild.Level)?.Reward_count ?? 0) - guild.Distribute_count) : 0;

    int Most => Math.Min(Quota, m_itemInfo?.Item_count ?? 0);

    public void Set(ItemInfo item, bool isAlliance)
    {
        (m_itemInfo, m_isAlliance) = (item, isAlliance);
        m_chosen.Clear();
        Node.Active = true;
        if (MetaTable.Instance.Get<item_data>(item.Item_meta_id) is not { } row) return;
        m_slot.Set(row.Meta_id, row.Grade, 0, item.Item_count);
        (m_lbName.Text, m_lbName.Color) = (row.ItemName, GameDataFunc.GetItemGradeColor(row.Grade));
        (m_lbType.Text, m_lbDesc.Text) = (GameDataFunc.GetItemTypeString(row), row.Description);
        m_objSelect.Active = Guilds.CheckPermission(GuildMemberGrade_e.Master) && (!isAlliance || Guilds.IsAllianceMaster(Guilds.AllianceInfo));
        UpdateMembers();
    }

    /// <summary>Chooses somebody, or lets him go again.</summary>
    public void Choose(long member)
    {
        if (!m_chosen.Remove(member))
        {
            if (m_chosen.Count >= Most)
            {
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENOUGH));
                return;
            }
            m_chosen.Add(member);
        }
        UpdateMembers();
    }

    protected override void OnCreated() => m_count.Changed.Add(ShowSum);

    void UpdateMembers()
    {
        m_gridReward.Fill(m_isAlliance
            ? Guilds.AllianceMemeberGuild.Select(guild => new GuildStorage_MemberItem.Member(guild.Guild_db_id, guild.Name ?? "", guild.Contribute, m_chosen.Contains(guild.Guild_db_id)))
            : (Guilds.GuildInfo?.Members ?? []).OrderByDescending(member => member.This_week_contribution)
                .Select(member => new GuildStorage_MemberItem.Member(member.Player_db_id, member.Name ?? "", member.This_week_contribution, m_chosen.Contains(member.Player_db_id))));
        m_count.Initialzie(Math.Max(1, Most / Math.Max(1, m_chosen.Count)));
        m_lbRemainRewardCount.Text = m_isAlliance ? "" : LocalizeText.Translation(TODAY, Quota);
        ShowSum();
    }

    void ShowSum()
    {
        m_lbExcute.Text = LocalizeText.Translation(GIVE, m_chosen.Count * m_count.GetNowCount());
        m_btnExcuteReward.isEnabled = m_chosen.Count > 0;
    }

    [Bound]
    void OnClickExecuteReward()
    {
        if (m_itemInfo is not { } item || !GuildManager.CheckWaitAndShowMessage()) return;
        if (m_chosen.Count == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOBODY));
            return;
        }
        List<Distribution> wishes = [.. m_chosen.Select(member => new Distribution { Src_item_db_id = item.Item_db_id, Item_count = m_count.GetNowCount(), Dst_member_pc_db_id = member })];
        NetworkManager.Instance?.cq_guild_storage_distributions(wishes, m_isAlliance);
        if (!m_isAlliance) NetworkManager.Instance?.cq_guild_info(Guilds.PCGuildDbId, GuildUI.ePAGE.Storage);
    }
}
