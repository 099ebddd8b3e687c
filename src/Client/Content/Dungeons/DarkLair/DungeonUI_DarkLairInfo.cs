/*
 * Fills the detail panel beside the list of floors and sends the request to enter the selected
 * floor. The list calls Initialize to connect the toggle, then SetInfo whenever its selection
 * changes, which stores the step that the button handlers and Refresh work on later. ShowPrices
 * holds what depends on the player's items and progress, so Refresh can repeat it without touching
 * the rest. The auto-play choice is kept in the shared Dungeon data, and the toggle only mirrors
 * it, forced off for floors with a note.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using dungeon_meta;
using dungeon_step_meta;
using reward_meta;
using item_meta;

namespace Ardo.Content;

/// <summary>Details of the selected floor of the dark lair, and the button to start it.</summary>
public sealed class DungeonUI_DarkLairInfo : Component
{
    const int TITLE = 901010853, BY_HAND = 901021004, BEEN_THERE = 86153, FLOORS_BELOW = 86154;

    public TextureWidget m_textureDungeon = null!, m_texTicket = null!;
    public Label m_lblFloorName = null!, m_lblFloorDesc = null!, m_lblNeedCP = null!, m_lblCurCP = null!, m_lblHeldTicket = null!, m_lblNeedTicket = null!;
    public Label m_lblInitCnt = null!, m_lblCost = null!;
    public RowPool<DungeonUI_InfoRewardItem.Chance> m_rewardItems = null!;
    public Toggle m_chbAuto = null!;
    public Button m_btnReset = null!, m_btnStart = null!;

    /// <summary>Shows the boss's note again.</summary>
    public Node m_btnHelp = null!;

    /// <summary>
    /// Null until the first SetInfo, so the methods that read it check for that.
    /// </summary>
    dungeon_step_data? m_dungeonStepData;

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    public void Initialize() => m_chbAuto.Changed.Add(OnChange_Auto);

    public void SetInfo(dungeon_step_data step)
    {
        m_dungeonStepData = step;
        Node.GetAbove<UIBaseMenuCommon>()?.ChangeTitle(LocalizeText.Translation(TITLE));
        m_textureDungeon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(
            ConfigData.IMAGE_DUNGEON_PATH + DungeonUI_DarkLairList.Lair?.Dungeon_image);
        (m_lblFloorName.Text, m_lblFloorDesc.Text) = (step.Meta_name ?? "", LocalizeText.Translation(step.Mission_data?.Objective_string_local_key ?? 0));
        bool note = DarkLairFloorData.HasNote(step);
        m_btnHelp.Active = note;
        // Set without notifying, because OnChange_Auto would store the value. Looking at a floor
        // with a note thus shows the toggle off but leaves a stored "on" intact for the next floor
        // without one.
        m_chbAuto.Set(!note && Run.GetAutoPlayDungeonFlag(DungeonType_e.DarkLair), notify: false);
        (m_lblNeedCP.Text, m_lblCurCP.Text) = (DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Recommended_cp),
            UiFormat.Number(DungeonManager.Power));
        // Only the first value of each group's preview reward is shown, and groups whose preview
        // row isn't found are dropped.
        m_rewardItems.Fill((step.Choice_reward_group ?? [])
            .Select(group => MetaTable.Instance.Get<reward_data>(group.Preview_choice_reward_meta_id)?.Reward_type_value_list?.FirstOrDefault())
            .OfType<reward_type_value>().Select(value => new DungeonUI_InfoRewardItem.Chance(value, UseRate: false)));
        ShowPrices(step);
    }

    /// <summary>Updates the prices after a change in the player's items or currencies.</summary>
    public void Refresh()
    {
        if (m_dungeonStepData is { } step) ShowPrices(step);
    }

    void ShowPrices(dungeon_step_data step)
    {
        // Without reset data, the labels and the button keep what they showed before.
        if (DungeonManager.Instance.GetReset(DungeonType_e.DarkLair) is { } reset)
            (m_lblInitCnt.Text, m_lblCost.Text, m_btnReset.DisabledReason) = (UiFormat.Ratio(reset.Used, reset.Limit),
                UiFormat.Number(reset.Price),
                DungeonManager.Instance.ResetProblem(DungeonType_e.DarkLair));
        int held = InventoryManager.GetInventoryItemCount(step.Need_item_meta_id);
        int floor = step.Mission_data?.Step ?? 0, next = DungeonManager.Instance.getCurDarklairStep;
        // Only the next floor to complete can be started. With next = 5, floor 3 gives BEEN_THERE,
        // floor 7 gives FLOORS_BELOW with the number 5, and floor 5 goes on to the entry
        // requirements.
        m_btnStart.DisabledReason = floor < next ? LocalizeText.Translation(BEEN_THERE) : floor > next ? LocalizeText.Translation(FLOORS_BELOW, next)
            : DungeonUI_DarkLairList.Lair is { } lair ? EntryProblems.TextOf(DungeonManager.EntryRequirementsOf(lair, step)) : "";
        m_texTicket.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(step.Need_item_meta_id));
        (m_lblHeldTicket.Text, m_lblNeedTicket.Text) = (UiFormat.Number(held), $"({UiFormat.Ratio(held, step.Need_item_count)})");
    }

    /// <summary>Starts the floor. If the floor has a boss, his note with hints is shown first.</summary>
    [Bound]
    void OnClick_FloorStart()
    {
        if (m_dungeonStepData is not { } step) return;
        if (!DarkLairFloorData.HasNote(step))
        {
            Select();
            return;
        }
        // The stored flag can still be on although the toggle shows off, so it is cleared here,
        // before the note opens.
        Run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, false);
        ShowNote(Select);

        // Uses the captured step, so the request is for the floor whose note was shown, even if
        // the selection has changed since.
        void Select() => RunEntry.RequestEntry(step.Meta_id, step.Zone_meta_id);
    }

    [Bound]
    void OnClick_Reset() => DungeonManager.Instance.ChkAndDungeonCountReset(DungeonUI_DarkLairList.Lair);

    /// <summary>Shows the details of the ticket item and where to get it.</summary>
    [Bound]
    void OnClickTicketTooltip() => Items.ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_data>(m_dungeonStepData?.Need_item_meta_id ?? 0));

    /// <summary>
    /// Passes no action, so the note is only shown and no entry is requested.
    /// </summary>
    [Bound]
    void OnClick_Help() => ShowNote(null);

    void ShowNote(Action? then)
    {
        if (m_dungeonStepData is { } step)
            UIManager.Instance?.Open<IWindow, DungeonUI_DarklairPopup.Param>(
                eUI_TYPE.DarklairFloorInfoPopup, new(step.Meta_name ?? "", LocalizeText.Translation(step.Mission_data?.Mission_note_local_key ?? 0), then));
    }

    void OnChange_Auto()
    {
        if (m_chbAuto.Value && DarkLairFloorData.HasNote(m_dungeonStepData))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BY_HAND));
            // Runs before the flag is stored below, so a refused "on" is saved as off.
            m_chbAuto.Set(false, notify: false);
        }
        Run.SetAutoPlayDungeonFlag(DungeonType_e.DarkLair, m_chbAuto.Value);
    }
}
