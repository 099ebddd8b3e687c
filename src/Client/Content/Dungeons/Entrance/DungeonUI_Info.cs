/*
 * Displays one dungeon and one of its steps, and keeps the switch for a ticket or instant key in
 * line with them. SetInfo loads the dungeon, picks a starting step and passes it to SetStepInfo,
 * which refills whatever depends on the step; the step buttons and Refresh go through SetStepInfo
 * again. The layout splits in two: nests show keys and full-party rewards, other types show
 * entries and the step buttons' label. The chosen dungeon, step, step index and ticket switch are
 * shared state, which the entering handlers read when the player clicks.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using ardo_msg_define;
using dungeon_meta;
using dungeon_step_meta;
using item_meta;
using tooltip_meta;

namespace Ardo.Content;

/// <summary>Details of the selected dungeon: requirements, possible rewards, and the buttons to enter it.</summary>
public sealed partial class DungeonUI_Info : Component
{
    const int GO_IN = 52029, AT_ONCE = 51812, STEP = 53006, TICKET = 900985259, TOO_WEAK = 900984904, NO_TICKET = 21952, TICKET_ON = 86125, SENT = 86128;
    /// <summary>
    /// Largest number of held keys that is written out: 999 is shown as it is, 1000 as "999+".
    /// </summary>
    const int MOST = 999;

    public TextureWidget m_textureDungeon = null!, m_textureTicket = null!, m_textureNeedItem = null!;
    public Label m_lbKind = null!, m_lbPlayers = null!, m_lbDungeonName = null!, m_lbDescription = null!, m_lbRecommendCP = null!, m_lbCurrentCP = null!;

    /// <summary>Marks the hard dungeons of the type <see cref="DungeonType_e.Hell"/>.</summary>
    public Node m_objHell = null!;

    /// <summary>The switch for a ticket, or for a key that completes the run instantly.</summary>
    public Node m_objTicket = null!, m_objCheckTicket = null!;

    public Label m_lbTicketCount = null!, m_lbTicketTitle = null!;
    public RowPool<DungeonUI_InfoRewardItem.Chance> m_gridReward = null!;

    /// <summary>The parts for single-player dungeons, and the parts for dungeons with up to four players.</summary>
    public Node m_objAbyssSpecail = null!, m_objNestHell = null!;

    public Label m_lbDungeonStep = null!, m_lbAbyssPlayCount = null!, m_lbAbyssStart = null!, m_lbNeedItemCount = null!, m_lbHeldItemCount = null!;
    public Button m_btnStepDown = null!, m_btnStepUp = null!, m_btnAbyssEnter = null!;
    public UIButtonMultiWidget m_btnNestMatching = null!;
    public UIRewardProgressBar m_rewardProgress = null!;

    /// <summary>Repeats a nest automatically.</summary>
    public Toggle m_chbAuto = null!;

    /// <summary>Shown instead of the enter button while the dungeon is locked.</summary>
    public Node m_objEnterDisable = null!;

    public Label m_lbEnterLevelLimit = null!;
    public Node m_objReset = null!;
    public Label m_lbResetCount = null!, m_lbResetPrice = null!;
    public Button m_btnReset = null!;

    /// <summary>
    /// Set by SetInfo, and null if the id isn't in the table. SetStepInfo sets the step separately,
    /// so handlers that need both check both.
    /// </summary>
    dungeon_data? m_dungeonMeta;
    dungeon_step_data? m_dungeonStepMeta;
    /// <summary>
    /// The step index counts from 0 within Step_meta_ids, while the label shows it plus 1.
    /// m_curRewardStep holds the last full-party reward step shown, from which
    /// UpdateFullPartyReward works out what is new.
    /// </summary>
    int m_dungeonStepIndex, m_curRewardStep;
    /// <summary>
    /// Means the instant key if IsImmediate is true, otherwise the ticket. The two differ in item,
    /// price, reward and request.
    /// </summary>
    bool m_useTicket;

    static DungeonManager Dungeons => DungeonManager.Instance;

    /// <summary>Whether the player can complete this dungeon instantly with a key.</summary>
    bool IsImmediate =>
        m_dungeonMeta?.Type == DungeonType_e.Abyss && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon_Abyss_Immediate);

    /// <summary>
    /// This and the next two properties switch together between the key's columns and the ticket's
    /// columns of the step, so that item, count and tooltip belong to the same thing. Without a
    /// step they give 0.
    /// </summary>
    int m_curTicketMetaId => (IsImmediate ? m_dungeonStepMeta?.Instant_complete_key_item_meta_id : m_dungeonStepMeta?.Ticket_item_meta_id) ?? 0;

    int m_curTicketNeedCnt => (IsImmediate ? m_dungeonStepMeta?.Instant_complete_key_need_count : m_dungeonStepMeta?.Ticket_need_count) ?? 0;

    int m_curTicketTooltip => (IsImmediate ? m_dungeonStepMeta?.Instant_complete_key_tooltip_meta_id : m_dungeonStepMeta?.Ticket_item_tooltip_meta_id) ?? 0;

    /// <summary>
    /// Null if there is no count record for the dungeon. The entry display then counts 0 of 0, and
    /// the progress bar is hidden.
    /// </summary>
    DungeonCountInfo? m_countInfo => Dungeons.GetDungeonCountInfo(m_dungeonMeta?.Meta_id ?? 0);

    /// <summary>
    /// False without a dungeon, so code that has checked it can use m_dungeonMeta without another
    /// null check.
    /// </summary>
    bool IsNest => m_dungeonMeta is { } row && ArdoEx.IsNestDungeon(row.Type);

    /// <summary>
    /// Registers the handlers on the window above this node, so the node must already be inside a
    /// UIBase2D when this is called.
    /// </summary>
    public void Initialize()
    {
        m_rewardProgress.Initialize(OnClickNestReward);
        m_btnNestMatching.AddDisableCallback(OnShowMsgNotEnoughTicket);
        Node.GetAbove<UIBase2D>()!.On(m_chbAuto.Changed, () => Dungeons.bNestAutoPlay = m_chbAuto.Value);
        // The repetition is also switched elsewhere, for example off when the player cancels a search.
        Node.GetAbove<UIBase2D>()!.On<Message.SetAutoplayDungeon>(message =>
        {
            // Set without notifying, because the change comes from the message and not from a
            // click on the box.
            if (message.dungeonType == DungeonType_e.Nest) m_chbAuto.Set(message.val, notify: false);
        });
        Node.GetAbove<UIBase2D>()!.On<Message.DungeonInstantComplete>(message => OnDungeonInstantComplete(message.reward));
    }

    /// <summary>Shows a dungeon with the step that suits the player. Hidden if the dungeon has no steps.</summary>
    public void SetInfo(int dungeonMetaId, bool useTicket)
    {
        (m_useTicket, m_dungeonMeta) = (useTicket, MetaTable.Instance.Get<dungeon_data>(dungeonMetaId));
        // An unknown id has no steps either, so it hides the panel. DungeonUI_List relies on this
        // when it passes 0 for an empty list.
        Node.Active = m_dungeonMeta?.Step_meta_ids is { Count: > 0 };
        if (!Node.Active || m_dungeonMeta is not { } dungeon) return;
        // The saved choice replaces the argument here. It has to be read before the start label
        // and the step are set, because both depend on m_useTicket.
        if (IsImmediate) m_useTicket = DungeonManager.GetLastAbyssUseKey(dungeonMetaId);
        SetAbyssStartLabel();
        (m_lbDungeonName.Text, m_lbDescription.Text) = (dungeon.Title ?? "", dungeon.Desc ?? "");
        m_objHell.Active = dungeon.Type == DungeonType_e.Hell;
        m_lbCurrentCP.Text = UiFormat.Number(DungeonManager.Power);
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + dungeon.Dungeon_image);
        dungeongroup_meta.dungeongroup_data? group = DungeonUI_Select.GetGroupMeta(dungeon.Type);
        (m_lbKind.Text, m_lbPlayers.Text) = (group?.Meta_name ?? "", group?.Meta_note ?? "");
        SetResetInfo(dungeon.Type);
        (m_objAbyssSpecail.Active, m_objNestHell.Active) = (!IsNest, IsNest);
        m_chbAuto.Set(DataManager.Instance.Access<Dungeon>().GetAutoPlayDungeonFlag(DungeonType_e.Nest), notify: false);
        // IndexOf gives -1 if no suitable step is found, and Max turns that into the first step.
        // With the ids 301, 302, 303 and the suitable step 302, the index is 1.
        m_dungeonStepIndex = Math.Max(0, dungeon.Step_meta_ids!.IndexOf(DungeonManager.GetStep(dungeon)?.Meta_id ?? 0));
        SetStepInfo(dungeon.Step_meta_ids[m_dungeonStepIndex]);
        // Comes last because it may send an entry request at once, which needs the dungeon, step
        // and ticket switch set above.
        GoOnWithNest();
    }

    /// <summary>Updates the display; the selected step stays.</summary>
    public void Refresh()
    {
        // Runs the whole step display again, so changed item counts show up and a key that is no
        // longer usable is switched off.
        if (Node.Active && m_dungeonStepMeta is { } step) SetStepInfo(step.Meta_id);
    }

    /// <summary>Updates the number of entries; the selected step and ticket stay.</summary>
    public void OnDungeonInfoRefresh()
    {
        if (m_dungeonMeta is { } dungeon) SetResetInfo(dungeon.Type);
        Refresh();
    }

    [Bound]
    void OnClickStepDown() => GoTo(m_dungeonStepIndex - 1);

    [Bound]
    void OnClickStepUp() => GoTo(m_dungeonStepIndex + 1);

    /// <summary>Switches the ticket or key on or off. A ticket doubles the rewards, a key completes the run instantly.</summary>
    [Bound]
    void OnClickUseTicket()
    {
        // A step without a ticket or key item has nothing to switch.
        if (MetaTable.Instance.Get<item_data>(m_curTicketMetaId) is not { } ticket) return;
        if (ItemManager.GetItemTotalCount(ticket.Meta_id) < m_curTicketNeedCnt)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_TICKET, ticket.ItemName));
            return;
        }
        // Instant completion needs the recommended combat power as well as enough keys; a ticket
        // needs only the count.
        if (IsImmediate && IsTooWeak())
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_WEAK));
            return;
        }
        m_useTicket = !m_useTicket;
        // The choice for the key is saved per dungeon and read back in SetInfo. The choice for a
        // ticket isn't saved here.
        if (IsImmediate) DungeonManager.SaveLastAbyssUseKey(m_dungeonMeta!.Meta_id, m_useTicket);
        m_objCheckTicket.Active = m_useTicket;
        SetAbyssStartLabel();
        // A ticket switches the list to other rewards and adds their chances, so it is filled
        // again.
        SetRewardItems();
        if (m_useTicket) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(IsImmediate ? SENT : TICKET_ON, ticket.ItemName));
    }

    [Bound]
    void OnClickShowNestTicektTooltip() => ShowTooltip(m_dungeonStepMeta?.Need_item_tooltip_meta_id ?? 0);

    [Bound]
    void OnClickShowNestRewardTicketTooltip() => ShowTooltip(m_curTicketTooltip);

    internal static void ShowTooltip(int id)
    {
        // An id without a tooltip row shows nothing.
        if (MetaTable.Instance.Get<tooltip_data>(id) is { } tip) ItemTipUI.ShowTooltipWithHide(tip.ToolTip_name ?? "", tip.ToolTip_note ?? "", "");
    }

    void GoTo(int index)
    {
        // Ignores a move beyond either end: from index 0, a step down asks for -1 and changes
        // nothing.
        if (m_dungeonMeta?.Step_meta_ids is not { } steps || index < 0 || index >= steps.Count) return;
        m_dungeonStepIndex = index;
        SetStepInfo(steps[index]);
    }

    void SetStepInfo(int stepMetaId)
    {
        // An unknown id is logged, and the step data shown before stays in place.
        if (MetaTable.Instance.Get<dungeon_step_data>(stepMetaId) is not { } step)
        {
            Debug.LogError($"Error] Invalid DungeonStepMeta >> {stepMetaId}");
            return;
        }
        // Stored before the calls below, because the ticket properties, IsTooWeak and the reward
        // list read the step from this field.
        m_dungeonStepMeta = step;
        m_lbRecommendCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp);
        SetTicketInfo();
        SetRewardItems();
        // An empty text means that the step is open. Any other text is the reason shown in place
        // of the enter button.
        string closed = m_dungeonMeta is { } dungeon ? DungeonManager.GetLock(dungeon, step) : "";
        (m_objEnterDisable.Active, m_lbEnterLevelLimit.Text) = (closed != "", closed);
        if (IsNest) SetNestHell(step, closed == "");
        else SetAbyssSpecail(closed == "");
        CheckDisabledStep();
        // The switch may have been turned on for another step, so it is checked again for this
        // one. If the step needs 2 keys and the player holds 1, the key is dropped.
        if (IsImmediate && m_useTicket && (ItemManager.GetItemTotalCount(m_curTicketMetaId) < m_curTicketNeedCnt || IsTooWeak())) DropKey();
    }

    /// <summary>Switches the key off, because it can't be used for the selected step.</summary>
    void DropKey()
    {
        // The message appears only for too little combat power; a lack of keys switches off
        // silently. The reward list needs no update, because the key doesn't change the rewards.
        if (IsTooWeak()) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_WEAK));
        m_useTicket = m_objCheckTicket.Active = false;
        DungeonManager.SaveLastAbyssUseKey(m_dungeonMeta!.Meta_id, useKey: false);
        SetAbyssStartLabel();
    }

    /// <summary>
    /// Combat power equal to the recommended value is enough. Without a step the comparison with
    /// null is false, so the player doesn't count as too weak.
    /// </summary>
    bool IsTooWeak() => DungeonManager.Power < m_dungeonStepMeta?.Recommended_cp;

    void SetAbyssStartLabel() => m_lbAbyssStart.Text = LocalizeText.Translation(IsImmediate && m_useTicket ? AT_ONCE : GO_IN);

    /// <summary>
    /// The text becomes the disabled reason of the enter or matching button.
    /// </summary>
    string EntryProblem(dungeon_step_data step) => EntryProblems.TextOf(DungeonManager.EntryRequirementsOf(m_dungeonMeta!, step));

    void SetAbyssSpecail(bool isOpen)
    {
        (int max, int used) = (m_countInfo?.Max_count ?? 0, m_countInfo?.Use_count ?? 0);
        m_lbDungeonStep.Text = $"{LocalizeText.Translation(STEP, m_dungeonStepIndex + 1)}: {m_dungeonStepMeta!.Meta_name}";
        // Shows the entries left, not those used: with 2 of 5 used, the ratio is made from 3 and
        // 5.
        m_lbAbyssPlayCount.Text = $"({UiFormat.Ratio(max - used, max)})";
        m_lbAbyssPlayCount.Color = max > used ? ConfigData.UIColor.DEFAULT_TIME_COLOR : s_spent;
        (m_btnAbyssEnter.Active, m_btnAbyssEnter.DisabledReason) = (isOpen, EntryProblem(m_dungeonStepMeta!));
        // DungeonUI_List answers this by showing the recommended combat power of this step in the
        // selected row.
        MessageSender.Instance.DungeonInfoChangeDifficulty(m_dungeonMeta!.Meta_id, m_dungeonStepMeta!.Meta_id);
    }

    void SetNestHell(dungeon_step_data step, bool isOpen)
    {
        // The progress bar needs the full-party count from the record, so it is hidden without
        // one.
        m_rewardProgress.Node.Active = m_countInfo is not null;
        m_curRewardStep = Dungeons.GetFullPartyRewardStep(m_dungeonMeta!.Meta_id);
        if (m_countInfo is { } count) m_rewardProgress.SetData(m_dungeonMeta.Rewardstep_meta_id, m_curRewardStep, count.Full_party_count);
        int owned = ItemManager.GetItemTotalCount(step.Need_item_meta_id);
        m_lbHeldItemCount.Text = owned > MOST ? $"{MOST}+" : $"{owned}";
        m_lbHeldItemCount.Color = owned < step.Need_item_count ? ConfigData.UIColor.PRICE_DISABLE : ConfigData.UIColor.DEFAULT_TIME_COLOR;
        m_lbNeedItemCount.Text = $"({m_lbHeldItemCount.Text}/{UiFormat.Number(step.Need_item_count)})";
        m_textureNeedItem.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(step.Need_item_meta_id));
        // Without enough keys, a click on the disabled button offers to open the shop.
        m_btnNestMatching.Active = isOpen;
        // The shop offer takes priority: the reason from the entry requirements is set only if the
        // player has enough keys.
        if (owned < step.Need_item_count) m_btnNestMatching.isEnabled = false;
        else m_btnNestMatching.DisabledReason = EntryProblem(step);
    }

    void CheckDisabledStep()
    {
        m_btnStepDown.isEnabled = m_dungeonStepIndex >= 1;
        // Past the last step, ElementAtOrDefault gives 0, which fails the test for a positive id:
        // with three steps and index 2, the button is off. The next step must also have reached
        // its milestone, and its level limit must lie within the highest character level of the
        // configuration. The player's own level isn't compared here, so he can look at steps above
        // it.
        m_btnStepUp.isEnabled = m_dungeonMeta?.Step_meta_ids?.ElementAtOrDefault(m_dungeonStepIndex + 1) is > 0 and var next
            && MetaTable.Instance.Get<dungeon_step_data>(next) is { } step && step.Milestone.IsReached()
            && step.LimitLevel <= ConfigManager.Instance?.config.characterlevel_max;
    }

    void SetTicketInfo()
    {
        item_data? ticket = MetaTable.Instance.Get<item_data>(m_curTicketMetaId);
        // For the type Abyss, the switch appears only once instant completion is open. Other types
        // show it whenever the step has a ticket item.
        m_objTicket.Active = ticket is not null && (IsImmediate || m_dungeonMeta?.Type != DungeonType_e.Abyss);
        if (ticket is null) return;
        m_lbTicketTitle.Text = LocalizeText.Translation(TICKET, ticket.ItemName);
        m_lbTicketCount.Text = UiFormat.Ratio(ItemManager.GetItemTotalCount(ticket.Meta_id), m_curTicketNeedCnt);
        m_textureTicket.mainTexture = ItemManager.GetIconTexture(ticket);
        m_objCheckTicket.Active = m_useTicket;
    }

    void SetRewardItems()
    {
        // Chances and the ticket's reward row are used only for a real ticket. The instant key
        // keeps the normal rewards of the step.
        bool useRate = m_useTicket && !IsImmediate;
        int? reward = useRate ? m_dungeonStepMeta?.Ticket_reward_meta_id : m_dungeonStepMeta?.Reward_meta_id;
        m_gridReward.Fill(DungeonUI_InfoRewardItem.Chance.Of(reward ?? 0, useRate));
    }

    void SetResetInfo(DungeonType_e type)
    {
        // Only these two types show the reset button with its count and price.
        m_objReset.Active = type is DungeonType_e.Abyss or DungeonType_e.SpecialDungeon;
        if (!m_objReset.Active || Dungeons.GetReset(type) is not { } reset) return;
        m_lbResetCount.Text = UiFormat.Ratio(reset.Used, reset.Limit);
        m_lbResetPrice.Text = UiFormat.Number(reset.Price);
        m_btnReset.DisabledReason = Dungeons.ResetProblem(type);
    }
}
