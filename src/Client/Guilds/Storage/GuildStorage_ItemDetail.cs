using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using item_meta;

namespace Ardo.Guilds.Storage;

/// <summary>Details of a storage item. The master selects its recipients and the amount for each.</summary>
public sealed class GuildStorage_ItemDetail : Component
{
    const int NOBODY = 57222, TODAY = 52000237, LIMIT = 57069, ENOUGH = 57071, GIVE = 52000238, REMAIN = 52000527, MASTER_ONLY = 900973290;
    const int THIS_WEEK = 52000269, IN_ALL = 52000270, GIVEN = 52000306, BEACONS = 52000307;

    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbType = null!, m_lbDesc = null!;

    /// <summary>The controls for the amount, which only guild masters see.</summary>
    public Node m_objSelect = null!;

    public RowPool<GuildStorage_MemberItem.Member> m_gridReward = null!;
    /// <summary>Sort buttons for the members' contributions. The guilds of an alliance aren't sorted.</summary>
    public Button m_btnSortNow = null!, m_btnSortTotal = null!;
    public Label m_lbNowName = null!, m_lbTotalName = null!;
    public Sprite m_sprNowArrow = null!, m_sprTotalArrow = null!;

    public SetCountUI m_count = null!;
    public Label m_lbRemainRewardCount = null!, m_lbExcute = null!;

    /// <summary>How many of the stack are left after the distribution.</summary>
    public Label m_lbRemainCount = null!;
    public Button m_btnExcuteReward = null!;

    readonly List<long> m_chosen = [];
    ItemInfo? m_itemInfo;
    bool m_isAlliance, m_byTotal, m_nowRises, m_totalRises;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>How many items can still be distributed today. Alliances have no limit.</summary>
    int Quota => m_isAlliance ? int.MaxValue
        : Guilds.GuildInfo is { } guild ? Math.Max(0, (GuildManager.GetMetaLevelInfo(guild.Level)?.Reward_count ?? 0) - guild.Distribute_count) : 0;

    int Most => Math.Min(Quota, m_itemInfo?.Item_count ?? 0);

    /// <summary>The last distribution. It is stored with the request, because the storage changes before the server's answer arrives.</summary>
    public GuildStorage_Result.Distributed Result { get; private set; }

    /// <summary>Shows an item. Also called whenever the storage changes; the selected recipients are kept if the item is still the same.</summary>
    public void Set(ItemInfo item, bool isAlliance)
    {
        bool isSame = m_itemInfo?.Item_db_id == item.Item_db_id && m_isAlliance == isAlliance;
        int each = isSame ? m_count.GetNowCount() : 1;
        if (!isSame) m_chosen.Clear();
        (m_itemInfo, m_isAlliance) = (item, isAlliance);
        Node.Active = m_slot.Node.Active = m_btnExcuteReward.Active = true;
        if (MetaTable.Instance.Get<item_data>(item.Item_meta_id) is not { } row) return;
        m_slot.Set(row.Meta_id, row.Grade, 0, item.Item_count);
        (m_lbName.Text, m_lbName.Color) = (row.ItemName, GameDataFunc.GetItemGradeColor(row.Grade));
        // For equipment without a description, the classes that can use it are shown. Its stats are in the tooltip.
        m_lbType.Text = ItemTexts.TypeOf(row);
        m_lbDesc.Text = row.Description is { Length: > 0 } words ? words : ItemTexts.UsersOf(row).Text;
        m_slot.m_tooltip?.SetItemMetaId(row.Meta_id, m_slot);
        m_objSelect.Active = Guilds.CheckPermission(GuildMemberGrade_e.Master);
        m_chosen.RemoveAll(id => isAlliance ? !Guilds.AllianceMemeberGuild.Exists(guild => guild.Guild_db_id == id)
            : GuildManager.GetMemberInfo(Guilds.GuildInfo, id) is null);
        if (m_chosen.Count > Most) m_chosen.RemoveRange(Most, m_chosen.Count - Most);
        UpdateMembers(sorts: !isSame);
        m_count.SetCount(each);
    }

    /// <summary>Shows the members alone, because the storage is empty.</summary>
    public void ShowMembers(bool isAlliance)
    {
        (m_itemInfo, m_isAlliance) = (null, isAlliance);
        m_chosen.Clear();
        Node.Active = true;
        m_slot.Node.Active = m_objSelect.Active = m_btnExcuteReward.Active = false;
        m_lbName.Text = m_lbType.Text = m_lbDesc.Text = "";
        UpdateMembers(sorts: true);
    }

    /// <summary>Forgets the item after it was distributed, so that the next item starts without recipients.</summary>
    public void Forget() => m_itemInfo = null;

    /// <summary>Sorts by this week's contribution again, the highest first. Also discards the selected recipients before the next item is shown.</summary>
    public void ResetSort()
    {
        (m_byTotal, m_nowRises, m_totalRises) = (false, false, false);
        Forget();
    }

    /// <summary>Selects a recipient, or removes the selection.</summary>
    public void Choose(long member)
    {
        if (m_itemInfo is not { } item || !Guilds.CheckPermission(GuildMemberGrade_e.Master)) return;
        if (!m_chosen.Remove(member))
        {
            if (m_chosen.Count >= item.Item_count)
            {
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENOUGH));
                return;
            }
            if (m_chosen.Count >= Quota)
            {
                MsgBoxUI.Show(LocalizeText.Translation(LIMIT), LocalizeText.Translation(ENOUGH));
                return;
            }
            m_chosen.Add(member);
        }
        UpdateMembers();
    }

    protected override void OnCreated() => m_count.Changed.Add(ShowSum);

    /// <summary>
    /// Updates the list of recipients. Unless <paramref name="sorts"/> is true, they keep their places, so that the next click hits the expected recipient.
    /// </summary>
    void UpdateMembers(bool sorts = false)
    {
        List<long> places = sorts ? [] : [.. m_gridReward.Data.Select(member => member.DbId)];
        IEnumerable<GuildStorage_MemberItem.Member> members = m_isAlliance
            ? Guilds.AllianceMemeberGuild
                .Select(guild => new GuildStorage_MemberItem.Member(guild.Guild_db_id, guild.Name ?? "", guild.Contribute, guild.Territory_count,
                    m_chosen.Contains(guild.Guild_db_id)) { Level = guild.Level, Power = guild.Total_cp, Emblem = guild.Emblem })
            : Sort((Guilds.GuildInfo?.Members ?? []).Select(member => new GuildStorage_MemberItem.Member(
                member.Player_db_id, member.Name ?? "", member.This_week_contribution, member.Contribution, m_chosen.Contains(member.Player_db_id))
            {
                UnitMetaId = member.Unit_meta_id, Level = member.Level, Power = member.Cp,
            }), m_byTotal, m_nowRises, m_totalRises);
        m_gridReward.Fill(members.OrderBy(member => (uint)places.IndexOf(member.DbId)));
        ShowColumns();
        m_count.Initialzie(m_chosen.Count == 0 ? 1 : Math.Max(1, Most / m_chosen.Count));
        m_lbRemainRewardCount.Text = m_isAlliance ? "" : LocalizeText.Translation(TODAY, Quota);
        ShowSum();
    }

    /// <summary>Sorts the recipients by one contribution column; equal ones are sorted by the other column.</summary>
    internal static IEnumerable<GuildStorage_MemberItem.Member> Sort(IEnumerable<GuildStorage_MemberItem.Member> members, bool byTotal,
        bool nowRises, bool totalRises)
    {
        return byTotal ? members.OrderBy(Total).ThenBy(Now) : members.OrderBy(Now).ThenBy(Total);

        long Now(GuildStorage_MemberItem.Member member) => nowRises ? member.Now : -(long)member.Now;
        long Total(GuildStorage_MemberItem.Member member) => totalRises ? member.Total : -(long)member.Total;
    }

    void ShowColumns()
    {
        m_lbNowName.Text = LocalizeText.Translation(m_isAlliance ? GIVEN : THIS_WEEK);
        m_lbTotalName.Text = LocalizeText.Translation(m_isAlliance ? BEACONS : IN_ALL);
        m_sprNowArrow.Active = m_sprTotalArrow.Active = !m_isAlliance;
        // The columns of an alliance can't be sorted, but their names stay readable, so only the touch area is disabled.
        foreach (Button column in new[] { m_btnSortNow, m_btnSortTotal }) column.Node.Get<TouchArea>()?.Enabled = !m_isAlliance;
        m_sprNowArrow.SpriteName = m_nowRises ? "mark_up" : "mark_down";
        m_sprTotalArrow.SpriteName = m_totalRises ? "mark_up" : "mark_down";
    }

    /// <summary>Sorts by a column; a click on the same column reverses the order.</summary>
    [Bound]
    void SortMembers(int column)
    {
        m_byTotal = column == 1;
        if (m_byTotal) m_totalRises = !m_totalRises;
        else m_nowRises = !m_nowRises;
        UpdateMembers(sorts: true);
    }

    void ShowSum()
    {
        int sum = m_chosen.Count * m_count.GetNowCount();
        m_lbExcute.Text = LocalizeText.Translation(GIVE, sum);
        m_lbRemainCount.Text = LocalizeText.Translation(REMAIN, Math.Max(0, (m_itemInfo?.Item_count ?? 0) - sum));
        string nobody = m_chosen.Count > 0 ? "" : LocalizeText.Translation(NOBODY);
        m_btnExcuteReward.DisabledReason = Guilds.CheckPermission(GuildMemberGrade_e.Master) ? nobody : LocalizeText.Translation(MASTER_ONLY);
        m_count.m_slider?.Node.Active = nobody.Length == 0;
        m_count.m_btnMax?.DisabledReason = nobody;
        // If there are recipients, m_count itself disables these buttons at its limits.
        if (nobody.Length == 0) return;
        m_count.m_btnDecrease?.DisabledReason = nobody;
        m_count.m_btnIncrease?.DisabledReason = nobody;
    }

    [Bound]
    void OnClickExecuteReward()
    {
        if (m_itemInfo is not { } item || !GuildManager.CheckWaitAndShowMessage()) return;
        List<Distribution> wishes =
            [
                .. m_chosen.Select(member => new Distribution
                {
                    Src_item_db_id = item.Item_db_id, Item_count = m_count.GetNowCount(),
                    Dst_member_pc_db_id = member,
                })];
        Result = new(item.Item_meta_id, [.. m_chosen.Select(id => m_gridReward.Data.First(member => member.DbId == id) with { Now = m_count.GetNowCount() })]);
        NetworkManager.Instance?.cq_guild_storage_distributions(wishes, m_isAlliance);
        if (!m_isAlliance) NetworkManager.Instance?.cq_guild_info(Guilds.PCGuildDbId, GuildUI.ePAGE.Storage);
    }
}
