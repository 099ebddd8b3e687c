/*
 * Fills the details panel of a raid and holds the player's choice to use a ticket. SetInfo looks
 * up the dungeon and its step, then sets the texts, the ticket and the rewards. The ticket comes
 * before the rewards, because SetTicketInfo can switch m_useTicket off and SetRewardItems picks
 * the reward table by that flag. The base class reads the overridden properties for the opening
 * time, the level limit and the entry request, so these follow the step that was set last.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using dungeon_step_meta;
using item_meta;

namespace Ardo.Content;

/// <summary>Details of a special wyrmhold (a raid): requirements and possible rewards, and the button to enter it.</summary>
public sealed class MiniGameUI_InfoDefence : MiniGameUI_Opening
{
    const int TICKET = 900985259, NO_TICKET = 21952, TICKET_ON = 86125;

    public TextureWidget m_textureDungeon = null!, m_textureTicket = null!;
    public Label m_lbDungeonName = null!, m_lbDescription = null!, m_lbRecommendCP = null!, m_lbCurrentCP = null!;
    public Label m_lbTicketCount = null!, m_lbTicketTitle = null!;
    public Node m_objTicket = null!, m_objCheckTicket = null!;
    public RowPool<DungeonUI_InfoRewardItem.Chance> m_gridReward = null!;

    dungeon_data? m_dungeonMeta;
    dungeon_step_data? m_dungeonStepMeta;
    /// <summary>
    /// Kept when another raid is selected. SetTicketInfo can only switch it off: with 2 tickets it
    /// stays on for a raid that needs 1, but goes off for one that needs 3 or takes no ticket.
    /// </summary>
    bool m_useTicket;

    /// <summary>
    /// Zero until SetInfo has found a step; the same holds for the two properties below.
    /// </summary>
    protected override int ZoneMetaId => m_dungeonStepMeta?.Zone_meta_id ?? 0;

    protected override int StepMetaId => m_dungeonStepMeta?.Meta_id ?? 0;

    protected override int LimitLevel => m_dungeonStepMeta?.LimitLevel ?? 0;

    protected override bool UseTicket => m_useTicket;

    public void SetInfo(int metaId)
    {
        m_dungeonMeta = MetaTable.Instance.Get<dungeon_data>(metaId);
        // Must be cleared along with the dungeon. Otherwise the properties above would go on
        // describing the previous raid after a failed lookup, and the start button would request
        // entry to it.
        m_dungeonStepMeta = m_dungeonMeta is null ? null : MiniGameUI_ListItem.StepOf(m_dungeonMeta);
        if (m_dungeonMeta is not { } dungeon || m_dungeonStepMeta is not { } step) return;
        (m_lbDungeonName.Text, m_lbDescription.Text) = (dungeon.Title ?? "", dungeon.Desc ?? "");
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + dungeon.Dungeon_image);
        m_lbCurrentCP.Text = UiFormat.Number(DungeonManager.Power);
        m_lbRecommendCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp);
        SetTicketInfo();
        SetRewardItems();
        // Comes last and brings the time and the start button up to date at once, instead of at
        // the base class's next tick.
        ShowOpening();
    }

    /// <summary>Switches the use of a ticket on or off. A ticket doubles the rewards.</summary>
    [Bound]
    void OnClickUseTicket()
    {
        if (m_dungeonStepMeta is not { } step || MetaTable.Instance.Get<item_data>(step.Ticket_item_meta_id) is not { } ticket) return;
        if (ItemManager.GetItemTotalCount(ticket.Meta_id) < step.Ticket_need_count)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_TICKET, ticket.ItemName));
            return;
        }
        // The flag and the check mark change together. The rewards are filled again, because a run
        // with a ticket draws on another reward table.
        m_useTicket = m_objCheckTicket.Active = !m_useTicket;
        SetRewardItems();
        if (m_useTicket) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TICKET_ON, ticket.ItemName));
    }

    /// <summary>
    /// Call only after SetInfo has found a step, since the step is read here without a null check.
    /// SetRewardItems has the same precondition.
    /// </summary>
    void SetTicketInfo()
    {
        item_data? ticket = MetaTable.Instance.Get<item_data>(m_dungeonStepMeta!.Ticket_item_meta_id);
        // A raid whose ticket item isn't in the table hides the whole ticket area, and the labels
        // in it are left as they were.
        m_objTicket.Active = ticket is not null;
        // Switches the use of tickets off if the player has too few tickets for this raid.
        m_useTicket &= ticket is not null && ItemManager.GetItemTotalCount(ticket.Meta_id) >= m_dungeonStepMeta.Ticket_need_count;
        if (ticket is null) return;
        m_lbTicketTitle.Text = LocalizeText.Translation(TICKET, ticket.ItemName);
        m_lbTicketCount.Text = UiFormat.Ratio(ItemManager.GetItemTotalCount(ticket.Meta_id), m_dungeonStepMeta.Ticket_need_count);
        m_textureTicket.mainTexture = ItemManager.GetIconTexture(ticket);
        m_objCheckTicket.Active = m_useTicket;
    }

    void SetRewardItems()
    {
        int reward = m_useTicket ? m_dungeonStepMeta!.Ticket_reward_meta_id : m_dungeonStepMeta!.Reward_meta_id;
        // Adds event points, because they are paid during the run and aren't part of the final reward.
        DungeonUI_InfoRewardItem.Chance points = new(new() { Type = RewardType_e.event_point, Value = 1 }, UseRate: false);
        m_gridReward.Fill([.. DungeonUI_InfoRewardItem.Chance.Of(reward, m_useTicket), points]);
        // The new list can differ from the old one in length and content, so an earlier scroll
        // position would have no meaning.
        m_gridReward.ScrollToStart();
    }
}
